#pragma once

#include "engine/core/Event.h"
#include "game_host/api/EGameConnectionState.h"
#include "records/DeviceStates.h"

namespace game_host {

/// The training session from the game's side.
class IGameConnection {
public:
    virtual ~IGameConnection() = default;

    engine::Event<EGameConnectionState> OnStateChanged;

    virtual bool IsConnected() const = 0; ///< a session runs
    virtual EGameConnectionState LastState() const = 0;
};

/// Where the running game stands, and its clock: game time passes only while every device is ready.
class IGameStatus {
public:
    virtual ~IGameStatus() = default;

    engine::Event<> OnGameEntered; ///< the scene has initialised its game
    engine::Event<> OnGameExiting; ///< it starts to close
    engine::Event<> OnGameExit; ///< it has closed
    engine::Event<bool> OnGamePauseChanged; ///< IsPaused, whenever it may have changed
    engine::Event<bool> OnMenuPauseChanged;
    engine::Event<records::ECalibrationStatus> OnCalibrationStatusChanged;
    engine::Event<> OnGameEndTimeOut; ///< the chosen time is over, or a game ends itself so

    virtual bool IsEntered() const = 0; ///< from OnGameEntered to OnGameExiting
    virtual bool IsPaused() const = 0; ///< no session, the application in the background, or a menu pause
    virtual bool IsMenuPaused() const = 0;
    virtual void SetMenuPaused(bool isPause) = 0;
    virtual IGameConnection& Connection() const = 0;
    virtual int GameTimeoutMin() const = 0; ///< minutes; 0 or less: none
    virtual double CurrentGameTime() const = 0; ///< seconds
    virtual bool IsLongEnough() const = 0; ///< the session, for its results to be stored
    virtual double LastCalibrationTime() const = 0; ///< seconds, of the running or last one
    virtual bool TrainingModeIsActive() const = 0;
    virtual bool IsDevicesReady() const = 0; ///< what is played now counts
    /// Seconds between two samples of the value and of the frame; 0 for every frame.
    virtual void SetDataSyncTimers(double valueUpdateTime, double frameUpdateTime) = 0;
};

} // namespace game_host
