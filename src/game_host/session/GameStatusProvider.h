#pragma once

#include "game_host/session/GameConnectionProvider.h"
#include "game_host/session/GameTimeProvider.h"

namespace game_host {

/// Reports the state of the training session, the application and the devices to the game.
class GameStatusProvider : public IGameStatus, public engine::LifetimeTracked {
public:
    GameStatusProvider(VAVGameProvider& game, IGameDataControlProvider& control);

    bool IsGameEntered() const override { return isGameEntered; }
    bool IsPaused() const override;
    bool IsMenuPaused() const override { return isMenuPaused; }
    void SetMenuPaused(bool isPause) override;
    IGameConnection& Connection() const override { return *connection; }
    int GameTimeoutMin() const override { return control.GameTimeoutMin(); }
    double CurrentGameTime() const override { return clock.Timer.GameTime(); }
    bool IsLongEnoughToStore() const override { return control.IsLongEnoughToStore(); }
    double LastCalibrationTime() const override { return clock.Timer.LastCalibrationTime(); }
    bool TrainingModeIsActive() const override { return control.TrainingModeIsActive(); }
    bool IsDevicesReady() const override { return devices.IsDevicesReady(); }
    void SetDataSyncTimers(double valueUpdateTime, double frameUpdateTime) override {
        devices.SetTimers(valueUpdateTime, frameUpdateTime);
    }

    void AttachDevices(const std::vector<std::unique_ptr<IGameDevice>>& attached) { devices.AttachDevices(attached); }
    void StartClock(CoroutineManager& scheduler) { clock.Start(scheduler); }
    void DeInitialize();

    void InvokeGameEntered();
    void InvokeGameExiting();
    void ForceInvokeGamePausesChanged();

private:
    void InvokeGamePauseChanged() { OnGamePauseChanged(IsPaused()); }
    void InvokeGameTimeOut() { OnGameEndTimeOut(); }

    IGameDataControlProvider& control;
    std::unique_ptr<GameConnectionProvider> connection;
    UpdatableDevicesContainer devices;
    GameTimeProvider clock;
    bool isMenuPaused = false;
    bool isGameEntered = false;
    bool isInitialized = true;
};

} // namespace game_host
