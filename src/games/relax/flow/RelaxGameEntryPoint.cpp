#include "games/relax/flow/RelaxGameEntryPoint.h"

#include "engine/core/Log.h"
#include "games/relax/flow/RelaxGameMode.h"

namespace games::relax {

void RelaxGameEntryPoint::OnCreated() {
    xrProvider = Get<game_host::XRGameProvider>();
    if (!xrProvider)
        xrProvider = &GetObject().Add<game_host::XRGameProvider>();
}

void RelaxGameEntryPoint::Initialize() {
    const bool isComplete = engine::RunGuarded("[RelaxGameEntryPoint] Can't initialise the game", [this] {
        for (auto& controller : gameControllers)
            if (controller)
                controller->Initialize(*this);
        if (gameMode)
            gameMode->Initialize(*this);
    });
    if (gameScreen)
        isComplete ? gameScreen->Initialize(*this) : gameScreen->ShowError(*this);
}

void RelaxGameEntryPoint::DeInitialize() {
    for (auto& controller : gameControllers)
        if (controller)
            controller->DeInitialize();
    if (gameScreen)
        gameScreen->DeInitialize();
}

} // namespace games::relax
