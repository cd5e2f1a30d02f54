#include "game_host/screen/DeviceWarnings.h"

#include "engine/host/Phone.h"

namespace game_host {

/// Updates the icons and the text. Checks the most urgent problem first, because the text shows only the first problem
/// that is found.
void DeviceWarnings::OnGameTick(float) {
    using enum records::EDevicePowerState;
    const auto& device = Device();
    const bool isDeviceLost = device.ConnectionState() == records::EDeviceConnectionState::DEVICE_LOST;
    // The contact is unknown while the connection is lost.
    const bool isElectrodeLost =
        !isDeviceLost && device.ElectrodeState() == records::EDeviceElectrodeState::ELECTRODE_LOST;
    const bool isSignalWeak = !isDeviceLost && !isElectrodeLost && !device.IsSignalNormal();
    mostUrgentKey.clear();
    Show(lostDevice, isDeviceLost,
         engine::Phone::Get().IsBluetoothOn() ? "text_game_lost_device" : "text_bluetooth_off");
    Show(lostElectrode, isElectrodeLost, "text_game_poor_contact");
    Show(weakSignal, isSignalWeak, "text_game_poor_contact");
    Show(signalArtifacts, device.ArtifactIsActive(), "text_game_artifacts");
    Show(criticalBattery, device.DevicePowerState() == DEVICE_CRITICALLY_POWER, "text_game_critical_battery");
    Show(lowBattery, device.DevicePowerState() == DEVICE_LOW_POWER, "text_game_low_battery");
    panel->SetActive(!mostUrgentKey.empty());
    if (!mostUrgentKey.empty() && std::exchange(shownKey, mostUrgentKey) != mostUrgentKey)
        words->SetTextKey(mostUrgentKey);
}

void DeviceWarnings::Show(engine::Object* picture, bool on, const char* textKey) {
    if (on && mostUrgentKey.empty())
        mostUrgentKey = textKey;
    if (picture->IsActive() == on)
        return;
    picture->SetActive(on);
    pictures->Reposition();
}

} // namespace game_host
