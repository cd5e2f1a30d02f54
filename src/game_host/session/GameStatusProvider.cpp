#include "game_host/session/GameStatusProvider.h"

#include "game_host/session/VAVGameProvider.h"

namespace game_host {

GameStatusProvider::GameStatusProvider(VAVGameProvider& game, IGameDataControlProvider& control)
    : control(control), connection(std::make_unique<GameConnectionProvider>(game, control)), devices(game, control),
      clock(*this, devices) {
    connection->OnStateChanged.Add({this, [this](EGameConnectionState) { InvokeGamePauseChanged(); }});
    connection->OnAppPauseChanged.Add({this, &GameStatusProvider::InvokeGamePauseChanged});
    clock.Timer.OnGameEndTimeOut.Add({this, &GameStatusProvider::InvokeGameTimeOut});
    // The clock subscribes first, so that it handles a pause before the game does.
    OnGamePauseChanged.Add({&clock, [this](bool) { clock.DeviceReadyUpdated(); }});
    control.OnDeviceChanged.Add({&clock, &GameTimeProvider::DeviceReadyUpdated});
    control.OnCalibrationStatusChanged.Add(
        {this, [this](records::ECalibrationStatus status) { OnCalibrationStatusChanged(status); }});
    control.OnFrameZoneChanged.Add({this, [this](records::EFrameZoneType zone) { devices.SetFrameZone(zone); }});
}

bool GameStatusProvider::IsPaused() const {
    return control.GameStatus() != records::EGameStatus::STARTED || connection->IsAppPaused() || isMenuPaused;
}

void GameStatusProvider::SetMenuPaused(bool isPause) {
    if (isMenuPaused == isPause)
        return;
    isMenuPaused = isPause;
    OnMenuPauseChanged(isPause);
    InvokeGamePauseChanged();
}

void GameStatusProvider::DeInitialize() {
    if (!isInitialized)
        return;
    isInitialized = false;
    SetMenuPaused(true);
    devices.DeInitialize();
    clock.DeInitialize();
    connection->RemoveListeners();
}

void GameStatusProvider::InvokeGameEntered() {
    isGameEntered = true;
    OnGameEntered();
}

void GameStatusProvider::InvokeGameExiting() {
    isGameEntered = false;
    OnGameExiting();
}

void GameStatusProvider::ForceInvokeGamePausesChanged() {
    OnMenuPauseChanged(isMenuPaused);
    InvokeGamePauseChanged();
}

} // namespace game_host
