#include "games/race/RegisterRace.h"

#include "games/race/CarGameHUD.h"
#include "games/race/CarGameManager.h"
#include "games/race/CarsProgressBar.h"
#include "games/race/SpecialBlocks.h"
#include "games/race/SpeedView.h"

namespace games::race {

void RegisterRace() {
    engine::RegisterComponents<BaseBlock, BridgeBlock, CarGameHUD, CarGameManager, CarGameScreen, CarsController,
                               CarsProgressBar, CircleZoneValueUI, CrossBlock, Dialog, ImageFilledUI, Obstacle,
                               SpeedView, Vechicle>();
}

} // namespace games::race
