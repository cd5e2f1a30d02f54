#include "game_host/screen/GameEntryPoint.h"

#include "engine/core/Log.h"
#include "game_host/core/ApplicationManager.h"
#include "game_host/screen/GameScreen.h"

namespace game_host {

void GameEntryPoint::Initialize() {
    gameAudio->AttachGameEntry(this);
    // If a controller fails to start, the remaining ones aren't started.
    const bool isComplete = engine::RunGuarded("[GameEntryPoint] Can't initialise the game", [this] {
        for (auto& controller : controllers)
            if (controller)
                controller->Initialize(*this);
    });
    if (gameScreen && !gameScreen->IsInited())
        gameScreen->Init();
    if (gameScreen && !isComplete)
        gameScreen->ShowError();
    if (gameHUD && !gameHUD->IsInited())
        gameHUD->Init();
    auto& common = ApplicationManager::Instance().Configs().Config()->Common;
    gameAudio->InitGameAudio(common.UseDefaultMusic, common.IsSoundsInCalibrationEnabled, common.BackgroundSound);
}

void GameEntryPoint::DeInitialize() {
    if (gameScreen && gameScreen->IsInited())
        gameScreen->Uninit();
    if (gameHUD && gameHUD->IsInited())
        gameHUD->Uninit();
    for (auto& controller : controllers)
        if (controller)
            controller->DeInitialize();
    if (gameAudio)
        gameAudio->AttachGameEntry(nullptr);
}

bool GameEntryPoint::IsDeviceUsed() const {
    return Game() && Game()->IsInitialized() && GameStatus().IsDevicesReady();
}

} // namespace game_host
