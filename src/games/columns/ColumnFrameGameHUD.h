#pragma once

#include "game_host/hud/GameHUDBase.h"
#include "games/columns/PlayerView.h"

namespace games::columns {

/// HUD with a panel for each player. The panels are side by side or one above the other.
class ColumnFrameGameHUD : public game_host::GameHUDBase {
public:
    framework::core::EPlaceOrientation playerViewsOrientation = framework::core::EPlaceOrientation::HORIZONTAL;
    engine::Ref<engine::Object> playerViewsContainer;
    engine::Ref<engine::Object> playerViewTemplate;

    PlayerView& CreatePlayerView(int id);
    void UpdatePlayerViewsPosition(); ///< spaces the panels evenly

private:
    std::vector<engine::Ref<PlayerView>> playerViews;

    BOOST_DESCRIBE_CLASS(ColumnFrameGameHUD, (GameHUDBase),
                         (playerViewsOrientation, playerViewsContainer, playerViewTemplate), (), ())
};

} // namespace games::columns
