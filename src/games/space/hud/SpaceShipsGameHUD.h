#pragma once

#include "games/flight/PlanesGameHUD.h"
#include "games/space/hud/PlayersViewsContainer.h"

namespace games::space {

/// The HUD of the space game. Shows the health, lives and points of each player's ship.
class SpaceShipsGameHUD : public flight::PlanesGameHUD {
public:
    engine::Ref<space::PlayersViewsContainer> PlayersViewsContainer;

protected:
    void OnInit() override {
        PlanesGameHUD::OnInit();
        if (PlayersViewsContainer)
            PlayersViewsContainer->InitPlayersViews();
    }

private:
    BOOST_DESCRIBE_CLASS(SpaceShipsGameHUD, (PlanesGameHUD), (PlayersViewsContainer), (), ())
};

} // namespace games::space
