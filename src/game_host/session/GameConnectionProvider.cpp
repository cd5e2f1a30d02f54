#include "game_host/session/GameConnectionProvider.h"

#include "engine/core/EnumNames.h"
#include "game_host/scheduler/LogUtil.h"
#include "game_host/session/VAVGameProvider.h"

namespace game_host {

using framework::ApplicationSignals;
using records::EGameStatus;

GameConnectionProvider::GameConnectionProvider(VAVGameProvider& game, IGameDataControlProvider& control)
    : game(game), control(control) {
    control.OnGameStatusChanged.Add({this, &GameConnectionProvider::OnConnectionStateChanged});
    ApplicationSignals::Instance().AppPause.Add({this, &GameConnectionProvider::OnPauseApp});
}

void GameConnectionProvider::RemoveListeners() {
    control.OnGameStatusChanged.Remove({this, &GameConnectionProvider::OnConnectionStateChanged});
    ApplicationSignals::Instance().AppPause.Remove({this, &GameConnectionProvider::OnPauseApp});
}

EGameConnectionState GameConnectionProvider::ParseConnectionState(EGameStatus state) const {
    return IsAppPaused() ? EGameConnectionState::PAUSED : EGameConnectionState(state);
}

void GameConnectionProvider::OnConnectionStateChanged(EGameStatus state) {
    LogUtil::Log("GameConnectionProvider", "received server state: " + engine::EnumName(state));
    game.CallInUpdate([this, state] { OnStateChanged(ParseConnectionState(state)); });
    if (state == EGameStatus::STOPPED)
        RemoveListeners();
}

void GameConnectionProvider::OnPauseApp(framework::AppStatus appStatus) {
    if (currentAppStatus == appStatus)
        return;
    currentAppStatus = appStatus;
    // Raise the event now, because no frames run while the application is in the background. If it were raised in the
    // next frame, the time in the background would count as game time.
    OnAppPauseChanged();
}

} // namespace game_host
