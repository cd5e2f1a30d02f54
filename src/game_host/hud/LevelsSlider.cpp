#include "game_host/hud/LevelsSlider.h"

#include "game_host/core/ApplicationManager.h"

#include <algorithm>

namespace game_host {

void LevelsSlider::Init() {
    auto& manager = ApplicationManager::Instance();
    auto& config = manager.Configs().Config()->Game.Aerostat;
    const auto part = [&](int altitude) {
        return config.AltitudeMax ? float(altitude) / float(config.AltitudeMax) : 0;
    };
    for (size_t i = 0; i < std::min(level.size(), config.AltitudeLevels.size()); ++i)
        UpdateLevelPercent(level[i].Rect, part(config.AltitudeLevels[i]));
    for (auto& item : entity) {
        auto found = std::ranges::find(config.Obstacles, item.ConfigId, &ObstacleConfigData::Id);
        if (found != config.Obstacles.end())
            UpdateLevelPercent(item.Rect, part(found->AltitudeMin));
    }
    UpdatePlayerLevelSprite();
    manager.Player().Model().OnStateChanged.AddUnique({this, &LevelsSlider::UpdatePlayerLevelSprite});
}

void LevelsSlider::UpdateLevelPercent(widgets::Widget* mark, float y) {
    if (!mark)
        return;
    mark->SetAnchorMinMax({mark->AnchorMin().x, y}, {mark->AnchorMax().x, y});
    mark->SetAnchoredPosition({mark->AnchoredPosition().x, 0});
}

void LevelsSlider::UpdatePlayerLevelSprite() {
    if (level.empty())
        return;
    const int state = ApplicationManager::Instance().Player().Model().State();
    if (auto& shown = level[size_t(std::clamp(state, 0, int(level.size()) - 1))].PlayerSprite)
        handleImage->SetSprite(shown);
}

} // namespace game_host
