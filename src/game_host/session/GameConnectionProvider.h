#pragma once

#include "framework/ApplicationSignals.h"
#include "game_host/api/IGameDataControlProvider.h"
#include "game_host/api/IGameStatus.h"

namespace game_host {

class VAVGameProvider;

/// Notifies the game of each change in the training session's state, one frame after the change. Also reports whether
/// the application is in the background.
class GameConnectionProvider : public IGameConnection, public engine::LifetimeTracked {
public:
    GameConnectionProvider(VAVGameProvider& game, IGameDataControlProvider& control);

    engine::Event<> OnAppPauseChanged;

    bool IsConnected() const override { return control.GameIsPlayed(); }
    EGameConnectionState LastState() const override { return ParseConnectionState(control.GameStatus()); }
    bool IsAppPaused() const { return currentAppStatus == framework::AppStatus::PAUSED; }

    void RemoveListeners();

private:
    EGameConnectionState ParseConnectionState(records::EGameStatus state) const;
    void OnConnectionStateChanged(records::EGameStatus state);
    void OnPauseApp(framework::AppStatus appStatus);

    VAVGameProvider& game;
    IGameDataControlProvider& control;
    framework::AppStatus currentAppStatus = framework::AppStatus::NONE;
};

} // namespace game_host
