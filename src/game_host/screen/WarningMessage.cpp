#include "game_host/screen/WarningMessage.h"

#include "widgets/Image.h"

namespace game_host {

void WarningMessage::OnLateFrame(float seconds) {
    constexpr float maxBatteryMessageTime = 10;
    const std::string& key = words->TextKey();
    const bool isAboutBattery = key == "text_game_low_battery" || key == "text_game_critical_battery";
    const bool isShown = !isAboutBattery || (batteryMessageTimes[key] += seconds) < maxBatteryMessageTime;
    words->GetObject().SetActive(isShown);
    Get<widgets::Image>()->SetEnabled(isShown);
}

} // namespace game_host
