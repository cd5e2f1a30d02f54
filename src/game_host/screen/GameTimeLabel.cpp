#include "game_host/screen/GameTimeLabel.h"

#include "engine/core/Format.h"
#include "framework/texts/SLocalizationManager.h"

#include <cmath>

namespace game_host {

void GameTimeLabel::OnGameEntered() {
    auto& texts = framework::SLocalizationManager::Instance();
    if (!texts.ContainsStringKey("value_game_time_format"))
        return;
    // Keep the default if the localised format is invalid: engine::Format returns such a format unchanged.
    const auto own = texts.GetString("value_game_time_format");
    if (TimeText(own, 0) != own)
        format = own;
}

void GameTimeLabel::OnGameTick(float) {
    Get<widgets::Label>()->text = TimeText(format, Status().CurrentGameTime());
}

std::string GameTimeLabel::TimeText(const std::string& format, double seconds) {
    const int64_t time = std::llround(seconds * 1000);
    return engine::Format(format, time / 3'600'000 % 24, time / 60'000 % 60, time / 1000 % 60, time % 1000);
}

} // namespace game_host
