#include "games/space/RegisterSpace.h"

#include "games/space/battle/SafeZone.h"
#include "games/space/battle/Spaceship.h"
#include "games/space/fleet/SpaceHostileController.h"
#include "games/space/hud/SpaceShipsGameHUD.h"

namespace games::space {

void RegisterSpace() {
    engine::RegisterComponents<Bullet, GalaxyHolder, Healer, PlayersViewsContainer, PlayerSpaceship, Probe, SafeZone,
                               Shield, SpaceAsteroid, SpaceHostile, SpaceHostileController, SpacePlayersController,
                               SpaceShipsGameHUD, Spaceship, UIPlayerView>();
}

} // namespace games::space
