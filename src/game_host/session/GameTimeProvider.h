#pragma once

#include "game_host/scheduler/CoroutineManager.h"
#include "game_host/session/GameTimer.h"
#include "game_host/session/UpdatableDevicesContainer.h"

namespace game_host {

/// The game clock. Once per rendered frame, it advances game time, reads the devices, passes their values to the
/// training session, and checks whether the time limit is reached. Game time restarts at 0 when all devices are ready
/// for the first time.
class GameTimeProvider : public engine::Tracked {
public:
    GameTimeProvider(IGameStatus& gameStatus, UpdatableDevicesContainer& devices);

    GameTimer Timer;

    void Start(CoroutineManager& scheduler);
    void DeInitialize();

    void DeviceReadyUpdated(); ///< call when a device may have become ready or not ready

private:
    GameRoutine TickRoutine();
    void Tick();

    IGameStatus& gameStatus;
    UpdatableDevicesContainer& devices;
    bool anyScoreReached = false; ///< true after all devices were ready for the first time
    bool isInited = true;
};

} // namespace game_host
