#pragma once

#include "game_host/api/IGameManagers.h"
#include "game_host/session/GameStatusProvider.h"

namespace game_host {

/// Starts and ends the session together with what the game uses meanwhile.
class GameManagers : public IGameManagers {
public:
    /// The scheduler runs on the provider's object.
    GameManagers(engine::Object& object, GameStatusProvider& status, IGameDataControlProvider& control);

    void Initialize();
    void DeInitialize();

    CoroutineManager& CoroutineSystem() override { return coroutineSystem; }
    AchieveManager& Achieves() override { return achieves; }
    SoundManager& Sounds() override { return sounds; }
    void AttachGameTimer() override { status.StartClock(coroutineSystem); }

private:
    GameStatusProvider& status;
    IGameDataControlProvider& control;
    CoroutineManager coroutineSystem;
    AchieveManager achieves;
    SoundManager sounds;
};

} // namespace game_host
