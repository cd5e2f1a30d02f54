#include "game_host/hud/VAVFullDeviceStatus.h"

#include "engine/host/Phone.h"
#include "game_host/session/GameInstanceUtil.h"

namespace game_host {

using records::EDeviceConnectionState;
using records::EDeviceElectrodeState;
using records::EDevicePowerState;

/// Shows the sensor's current problems. Checks the most urgent problem last, because its text replaces the others.
void VAVFullDeviceStatus::DeterminateVAVDeviceState() {
    const auto& device = *GameInstanceUtil::Game()->GetDeviceFor(0);
    statusTextPanel->SetActive(false);

    const auto power = device.DevicePowerState();
    if (power == EDevicePowerState::DEVICE_LOW_POWER)
        ShowProblem(devicePowerImage, powerLowLocKey, powerLowSprite);
    else if (power == EDevicePowerState::DEVICE_CRITICALLY_POWER)
        ShowProblem(devicePowerImage, powerCriticalLocKey, powerCriticalSprite);
    else
        devicePowerImage->GetObject().SetActive(false);

    if (device.ArtifactIsActive())
        ShowProblem(signalArtifactsImage, signalArtifactLocKey, signalArtifactsImage->sprite);
    else
        signalArtifactsImage->GetObject().SetActive(false);

    if (device.ConnectionState() == EDeviceConnectionState::DEVICE_LOST)
        ShowProblem(deviceProblemImage, engine::Phone::Get().IsBluetoothOn() ? deviceLostLocKey : "text_bluetooth_off",
                    deviceLostSprite);
    else if (!device.IsSignalNormal())
        ShowProblem(deviceProblemImage, signalPoorLocKey, signalPoorSprite);
    else if (device.ElectrodeState() == EDeviceElectrodeState::ELECTRODE_LOST)
        ShowProblem(deviceProblemImage, electrodeLostLocKey, electrodeLostSprite);
    else
        deviceProblemImage->GetObject().SetActive(false);
}

void VAVFullDeviceStatus::ShowProblem(widgets::Image* image, const std::string& locKey,
                                      const widgets::SpriteRef& sprite) {
    image->sprite = sprite;
    image->GetObject().SetActive(true);
    statusString->SetTextKey(locKey);
    statusTextPanel->SetActive(true);
}

} // namespace game_host
