#include "game_host/screen/WarningMessage.h"

#include "widgets/Image.h"

namespace game_host {

void WarningMessage::OnLateFrame(float seconds) {
    constexpr float maxBatteryMessageTime = 10;
    const std::string& key = words->TextKey();
    const bool isAboutBattery = key == "text_game_low_battery" || key == "text_game_critical_battery";
    if (isAboutBattery && std::exchange(batteryKey, key) != key)
        batteryMessageTime = 0;
    if (isAboutBattery)
        batteryMessageTime += seconds;
    const bool isShown = !isAboutBattery || batteryMessageTime < maxBatteryMessageTime;
    words->GetObject().SetActive(isShown);
    Get<widgets::Image>()->SetEnabled(isShown);
}

} // namespace game_host
