#include "game_host/screen/DeviceWarnings.h"

#include <algorithm>

namespace game_host {

void DeviceWarnings::OnGameFrame(float) {
    using enum records::EDevicePowerState;
    auto& device = Device();
    Show(lowBattery, device.DevicePowerState() == DEVICE_LOW_POWER);
    Show(criticalBattery, device.DevicePowerState() == DEVICE_CRITICALLY_POWER);

    // One thing to do at a time: the first of these brings the others about.
    const bool troubles[] = {device.ConnectionState() == records::EDeviceConnectionState::DEVICE_LOST,
                             device.ElectrodeState() == records::EDeviceElectrodeState::ELECTRODE_LOST,
                             !device.IsSignalNormal(), device.ArtifactIsActive()};
    const auto* first = std::ranges::find(troubles, true);
    Show(lostDevice, first == troubles);
    Show(lostElectrode, first == troubles + 1);
    Show(weakSignal, first == troubles + 2);
    Show(signalArtifacts, first == troubles + 3);
}

void DeviceWarnings::Show(engine::Object* warning, bool on) {
    if (warning->IsActive() == on)
        return;
    warning->SetActive(on);
    list->repositionNow = true;
}

} // namespace game_host
