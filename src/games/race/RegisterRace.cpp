#include "games/race/RegisterRace.h"

#include "games/race/CarGameHUD.h"
#include "games/race/CarGameManager.h"
#include "games/race/CarsProgressBar.h"
#include "games/race/ObstacleFreeBlocks.h"
#include "games/race/SpeedFieldOfView.h"

namespace games::race {

void RegisterRace() {
    engine::RegisterComponents<BaseBlock, BridgeBlock, CarGameHUD, CarGameManager, CarGameScreen, CarsController,
                               CarsProgressBar, CircleZoneValueUI, CrossBlock, Dialog, ImageFilledUI, Obstacle,
                               SpeedFieldOfView, Vechicle>();
}

} // namespace games::race
