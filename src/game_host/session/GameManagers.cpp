#include "game_host/session/GameManagers.h"

#include "engine/host/Phone.h"
#include "framework/RuntimeAppContext.h"

namespace game_host {

GameManagers::GameManagers(engine::Object& object, GameStatusProvider& status, IGameDataControlProvider& control)
    : status(status), control(control), coroutineSystem(CoroutineTimeProvider::CreateWithGO(object)) {}

void GameManagers::Initialize() {
    engine::Phone::Get().keepAwake = true;
    control.GameStarted();
    achieves.Init(framework::RuntimeAppContext::Instance().CurrentGameAchieves); // GameStarted() has created this list
}

void GameManagers::DeInitialize() {
    engine::Phone::Get().keepAwake = false;
    control.SaveAchieveData(achieves.Deinit());
    sounds.Deinit();
    control.GameStopped();
}

} // namespace game_host
