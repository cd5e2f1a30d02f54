#pragma once

#include "game_host/scheduler/CoroutineManager.h"
#include "game_host/session/GameTimer.h"
#include "game_host/session/UpdatableDevicesContainer.h"

namespace game_host {

/// The game clock: once a frame it moves game time on, reads the devices, hands their data to the session, and tells
/// when the training is over. It begins anew when everybody is ready for the first time.
class GameTimeProvider : public engine::Tracked {
public:
    GameTimeProvider(IGameStatus& gameStatus, UpdatableDevicesContainer& devices);

    GameTimer Timer;

    void Start(CoroutineManager& scheduler);
    void DeInitialize();

    void DeviceReadyUpdated(); ///< something has changed that readiness depends on

private:
    GameRoutine TickRoutine();
    void Tick();

    IGameStatus& gameStatus;
    UpdatableDevicesContainer& devices;
    bool anyScoreReached = false; ///< all were ready once
    bool isInited = true;
};

} // namespace game_host
