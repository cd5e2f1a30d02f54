#include "game_host/screen/DeviceWarnings.h"

namespace game_host {

void DeviceWarnings::OnGameFrame(float) {
    using enum records::EDevicePowerState;
    auto& device = Device();
    Show(lowBattery, device.DevicePowerState() == DEVICE_LOW_POWER);
    Show(criticalBattery, device.DevicePowerState() == DEVICE_CRITICALLY_POWER);
    Show(lostDevice, device.ConnectionState() == records::EDeviceConnectionState::DEVICE_LOST);
    Show(lostElectrode, device.ElectrodeState() == records::EDeviceElectrodeState::ELECTRODE_LOST);
    Show(weakSignal, !device.IsSignalNormal() && device.IsElectrodeNormal());
    Show(signalArtifacts, device.ArtifactIsActive());
}

void DeviceWarnings::Show(engine::Object* warning, bool on) {
    if (warning->IsActive() == on)
        return;
    warning->SetActive(on);
    list->repositionNow = true;
}

} // namespace game_host
