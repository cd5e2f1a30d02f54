#pragma once

#include "game_host/api/IGameManagers.h"
#include "game_host/session/GameStatusProvider.h"

namespace game_host {

/// The services for a running game. Also starts and ends the session.
class GameManagers : public IGameManagers {
public:
    /// Creates the scheduler on a new child of `object`.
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
