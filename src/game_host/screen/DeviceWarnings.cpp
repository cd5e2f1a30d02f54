#include "game_host/screen/DeviceWarnings.h"

namespace game_host {

void DeviceWarnings::OnGameFrame(float) {
    using enum records::EDevicePowerState;
    auto& device = Device();
    lowBattery->SetActive(device.DevicePowerState() == DEVICE_LOW_POWER);
    criticalBattery->SetActive(device.DevicePowerState() == DEVICE_CRITICALLY_POWER);
    lostDevice->SetActive(device.ConnectionState() == records::EDeviceConnectionState::DEVICE_LOST);
    lostElectrode->SetActive(device.ElectrodeState() == records::EDeviceElectrodeState::ELECTRODE_LOST);
    weakSignal->SetActive(!device.IsSignalNormal() && device.IsElectrodeNormal());
    signalArtifacts->SetActive(device.ArtifactIsActive());
}

} // namespace game_host
