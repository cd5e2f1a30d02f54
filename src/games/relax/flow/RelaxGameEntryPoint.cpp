#include "games/relax/flow/RelaxGameEntryPoint.h"

#include "games/relax/flow/RelaxGameMode.h"

namespace games::relax {

void RelaxGameEntryPoint::Initialize() {
    for (auto& controller : gameControllers)
        if (controller)
            controller->Initialize(*this);
    if (gameMode)
        gameMode->Initialize(*this);
    if (gameScreen)
        gameScreen->Initialize(*this);
}

void RelaxGameEntryPoint::DeInitialize() {
    for (auto& controller : gameControllers)
        if (controller)
            controller->DeInitialize();
    if (gameScreen)
        gameScreen->DeInitialize();
}

} // namespace games::relax
