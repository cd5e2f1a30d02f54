#pragma once

#include "engine/core/Event.h"
#include "game_host/api/EGameConnectionState.h"
#include "records/DeviceStates.h"

namespace game_host {

/// The state of the training session, as a game sees it.
class IGameConnection {
public:
    virtual ~IGameConnection() = default;

    engine::Event<EGameConnectionState> OnStateChanged;

    virtual bool IsConnected() const = 0; ///< true while a session runs
    virtual EGameConnectionState LastState() const = 0;
};

/// The state of the running game, and its clock. Game time passes only while all devices are ready.
class IGameStatus {
public:
    virtual ~IGameStatus() = default;

    engine::Event<> OnGameEntered; ///< the scene has initialised its game
    engine::Event<> OnGameExiting; ///< the game starts to close
    engine::Event<> OnGameExit; ///< the game has closed
    engine::Event<bool> OnGamePauseChanged; ///< raised with IsPaused() whenever that may have changed
    engine::Event<bool> OnMenuPauseChanged;
    engine::Event<records::ECalibrationStatus> OnCalibrationStatusChanged;
    engine::Event<> OnGameEndTimeOut; ///< the chosen time is over, or the game has ended itself

    virtual bool IsEntered() const = 0; ///< from OnGameEntered to OnGameExiting
    virtual bool IsPaused() const = 0; ///< no session, the application in the background, or a menu pause
    virtual bool IsMenuPaused() const = 0;
    virtual void SetMenuPaused(bool isPause) = 0;
    virtual IGameConnection& Connection() const = 0;
    virtual int GameTimeoutMin() const = 0; ///< minutes; 0 or less means no limit
    virtual double CurrentGameTime() const = 0; ///< seconds
    virtual bool IsLongEnough() const = 0; ///< true if the session is long enough for its results to be stored
    virtual double LastCalibrationTime() const = 0; ///< seconds that the running or last calibration has taken
    virtual bool TrainingModeIsActive() const = 0;
    virtual bool IsDevicesReady() const = 0; ///< true while the game counts: all devices are ready, and no pause
    /// Sets the seconds between two samples of the value and of the target frame. 0 means a sample in each rendered
    /// frame.
    virtual void SetDataSyncTimers(double valueUpdateTime, double frameUpdateTime) = 0;
};

} // namespace game_host
