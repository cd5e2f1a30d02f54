#include "game_host/start/GameInit.h"

#include "engine/core/Log.h"
#include "game_host/session/GameInstanceUtil.h"

namespace game_host {

void GameInit::OnStarted() {
    const bool isPrepared = engine::RunGuarded("[GameInit] Can't prepare the game", [this] { Prepare(); });
    if (!isPrepared || !initialization)
        GameInitialization::ReturnToApplication();
}

void GameInit::Prepare() {
    auto game = GameInstanceUtil::Content().SelectedGame();
    if (!game)
        return;
    engine::Log::Info("[GameInit] Init for " + game->sceneName);
    initialization = GameInitialization::Create(*this, *game);
    if (!initialization)
        return;
    initialization->Configure();
    initialization->StartExecute();
}

void GameInit::OnDestroyed() {
    StopAllRoutines();
    if (initialization)
        initialization->SetNeedStop();
}

} // namespace game_host
