#pragma once

#include "game_host/api/IGameManagers.h"
#include "game_host/session/GameStatusProvider.h"

namespace game_host {

/// The services that a running game uses. Initialize() starts the training session, and DeInitialize() ends it.
class GameManagers : public IGameManagers {
public:
    /// Adds a child to `object`. A component of this child runs the game's coroutines in each frame.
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
