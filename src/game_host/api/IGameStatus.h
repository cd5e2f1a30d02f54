#pragma once

#include "engine/core/Event.h"
#include "game_host/api/EGameConnectionState.h"
#include "records/DeviceStates.h"

namespace game_host {

/// Reports the state of the training session to a game.
class IGameConnection {
public:
    virtual ~IGameConnection() = default;

    engine::Event<EGameConnectionState> OnStateChanged;

    /// Returns true while a training session is running, even if the sensor isn't connected.
    virtual bool IsConnected() const = 0;
    virtual EGameConnectionState LastState() const = 0;
};

/// State and clock of the running game. Game time passes only while all devices are ready.
class IGameStatus {
public:
    virtual ~IGameStatus() = default;

    engine::Event<> OnGameEntered; ///< raised after the scene has initialised the game
    engine::Event<> OnGameExiting; ///< raised when the game starts to close
    engine::Event<> OnGameExit; ///< raised after the game has closed
    engine::Event<bool> OnGamePauseChanged; ///< raised with the value of IsPaused() when it may have changed
    engine::Event<bool> OnMenuPauseChanged;
    engine::Event<records::ECalibrationStatus> OnCalibrationStatusChanged;
    engine::Event<> OnGameEndTimeOut; ///< raised when the time limit is reached, or when the game ends on its own

    virtual bool IsGameEntered() const = 0; ///< true from OnGameEntered to OnGameExiting
    /// Returns true if no training session is running, the application is in the background, or a menu pauses the game.
    virtual bool IsPaused() const = 0;
    virtual bool IsMenuPaused() const = 0;
    virtual void SetMenuPaused(bool isPause) = 0;
    virtual IGameConnection& Connection() const = 0;
    virtual int GameTimeoutMin() const = 0; ///< time limit in minutes; 0 or less means no limit
    virtual double CurrentGameTime() const = 0; ///< seconds
    virtual bool IsLongEnoughToStore() const = 0; ///< true if the session is long enough for its results to be stored
    virtual double LastCalibrationTime() const = 0; ///< duration of the running or last calibration, in seconds
    virtual bool TrainingModeIsActive() const = 0;
    virtual bool IsDevicesReady() const = 0; ///< true if all devices are ready and the game isn't paused
    /// Sets how often the player's value and the target frame (the range that this value must reach) are read. Both
    /// intervals are in seconds of game time. 0 means each time the screen is drawn.
    virtual void SetDataSyncTimers(double valueUpdateTime, double frameUpdateTime) = 0;
};

} // namespace game_host
