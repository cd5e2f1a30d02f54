#include "game_host/screen/DeviceWarnings.h"

namespace game_host {

void DeviceWarnings::OnGameFrame(float) {
    using enum records::EDevicePowerState;
    const auto& device = Device();
    const bool isElectrodeLost = device.ElectrodeState() == records::EDeviceElectrodeState::ELECTRODE_LOST;
    Show(lostDevice, device.ConnectionState() == records::EDeviceConnectionState::DEVICE_LOST);
    Show(lostElectrode, isElectrodeLost);
    Show(weakSignal, !device.IsSignalNormal() && !isElectrodeLost);
    Show(signalArtifacts, device.ArtifactIsActive());
    Show(criticalBattery, device.DevicePowerState() == DEVICE_CRITICALLY_POWER);
    Show(lowBattery, device.DevicePowerState() == DEVICE_LOW_POWER);
}

void DeviceWarnings::Show(engine::Object* warning, bool on) {
    if (warning->IsActive() == on)
        return;
    warning->SetActive(on);
    list->repositionNow = true;
}

} // namespace game_host
