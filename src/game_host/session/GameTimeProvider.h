#pragma once

#include "game_host/scheduler/CoroutineManager.h"
#include "game_host/session/GameTimer.h"
#include "game_host/session/UpdatableDevicesContainer.h"

namespace game_host {

/// The game clock. Once per rendered frame, it advances game time, reads the devices, passes their values to the
/// training session, and checks whether the time limit has been reached. Game time restarts at 0 when all devices are
/// ready for the first time.
class GameTimeProvider : public engine::LifetimeTracked {
public:
    GameTimeProvider(IGameStatus& gameStatus, UpdatableDevicesContainer& devices);

    GameTimer Timer;

    void Start(CoroutineManager& scheduler);
    void DeInitialize();

    void DeviceReadyUpdated(); ///< call when a device's readiness may have changed

private:
    GameRoutine TickRoutine();
    void Tick();

    IGameStatus& gameStatus;
    UpdatableDevicesContainer& devices;
    /// True once all devices have been ready. Despite its name, this has nothing to do with a score.
    bool anyScoreReached = false;
    bool isInited = true;
};

} // namespace game_host
