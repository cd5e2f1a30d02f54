#include "game_host/session/GameTimeProvider.h"

#include "engine/core/Format.h"
#include "engine/core/Log.h"

namespace game_host {

namespace Log = engine::Log;

GameTimeProvider::GameTimeProvider(IGameStatus& gameStatus, UpdatableDevicesContainer& devices)
    : gameStatus(gameStatus), devices(devices) {
    Timer.GameEndTime = std::max(gameStatus.GameTimeoutMin(), 0) * 60.0;
}

void GameTimeProvider::Start(CoroutineManager& scheduler) {
    scheduler.StartCoroutine(*this, TickRoutine());
}

void GameTimeProvider::DeInitialize() {
    isInited = false;
    Timer.ResetTime();
}

GameRoutine GameTimeProvider::TickRoutine() {
    Log::Info("[GameStatusManager] Start ticks coroutine");
    while (isInited) {
        co_await engine::NextFrame();
        // An exception in an event handler must not end the session.
        engine::RunGuarded("[GameTimeProvider] A game tick failed", [this] { Tick(); });
    }
}

void GameTimeProvider::Tick() {
    if (!isInited)
        return;
    Timer.UpdateGameTimer(gameStatus.IsDevicesReady());
    Timer.UpdateLastCalibrationTimer(devices.AnyDeviceInCalibration());
    if (!gameStatus.IsMenuPaused())
        devices.UpdateDataValuesTick(Timer.GameTime());
    if (gameStatus.IsDevicesReady() && !anyScoreReached) {
        Log::Info(engine::Format("Reset timer for {0}", Timer.GameTime()));
        anyScoreReached = true;
        Timer.GameTimerStart();
        devices.RequestDataUpdate();
        devices.UpdateDataValuesTick(0);
    }
    devices.DeviceReadyTick(Timer.GameTime());
    if (!gameStatus.IsMenuPaused())
        Timer.CheckGameEnd();
}

void GameTimeProvider::DeviceReadyUpdated() {
    if (!isInited)
        return;
    const bool wereReady = gameStatus.IsDevicesReady();
    if (!devices.ForceUpdateDeviceReady())
        return;
    Timer.UpdateGameTimer(wereReady);
    Log::Info(
        engine::Format("[GameStatusManager][DeviceUsedUpdated] set used: {0}, gameTime: {1}", true, Timer.GameTime()));
    Tick();
}

} // namespace game_host
