#include "game_host/screen/DeviceWarnings.h"

#include "engine/host/Phone.h"

namespace game_host {

/// Checks the most urgent problem first.
void DeviceWarnings::OnGameFrame(float seconds) {
    using enum records::EDevicePowerState;
    const auto& device = Device();
    const bool isElectrodeLost = device.ElectrodeState() == records::EDeviceElectrodeState::ELECTRODE_LOST;
    urgent.clear();
    Show(lostDevice, device.ConnectionState() == records::EDeviceConnectionState::DEVICE_LOST,
         engine::Phone::Get().IsAdapterOn() ? "text_game_lost_device" : "text_bluetooth_off");
    Show(lostElectrode, isElectrodeLost, "text_game_lost_electrode");
    Show(weakSignal, !device.IsSignalNormal() && !isElectrodeLost, "text_game_weak_signal");
    Show(signalArtifacts, device.ArtifactIsActive(), "text_game_artifacts");
    Call(seconds, !urgent.empty() && !Status().IsPaused()); // a low battery doesn't stop the game
    Show(criticalBattery, device.DevicePowerState() == DEVICE_CRITICALLY_POWER, "text_game_critical_battery");
    Show(lowBattery, device.DevicePowerState() == DEVICE_LOW_POWER, "text_game_low_battery");
    panel->SetActive(!urgent.empty());
    if (!urgent.empty() && std::exchange(said, urgent) != urgent)
        words->SetTextKey(urgent);
}

/// Plays a tone when the sensor has stopped the game for a while, for players who train with closed eyes. Stops after
/// three tones.
void DeviceWarnings::Call(float seconds, bool isStill) {
    constexpr float rest = 15;
    constexpr int most = 3;
    const int before = int(still / rest);
    still = isStill ? still + seconds : 0;
    if (call && int(still / rest) > before && before < most)
        call->Play();
}

void DeviceWarnings::Show(engine::Object* picture, bool on, const char* textKey) {
    if (on && urgent.empty())
        urgent = textKey;
    if (picture->IsActive() == on)
        return;
    picture->SetActive(on);
    pictures->repositionNow = true;
}

} // namespace game_host
