#pragma once

#include "engine/core/Event.h"

namespace game_host {

/// Measures game time, which stops during a pause and while a device isn't ready. All times are in seconds.
class GameTimer {
public:
    GameTimer() { ResetTime(); }

    double GameEndTime = 0; ///< game time at which the game ends; 0 means no limit
    engine::Event<> OnGameEndTimeOut;

    double GameTime() const { return gameTime; }
    double LastCalibrationTime() const { return lastCalibrationDuration; }

    void ResetTime();
    void GameTimerStart(); ///< restarts game time at 0
    /// If `inGameTime` is true, adds the time since the last update to the game time.
    void UpdateGameTimer(bool inGameTime);
    void UpdateLastCalibrationTimer(bool inCalibration);
    void CheckGameEnd(); ///< raises OnGameEndTimeOut once when GameEndTime is reached

private:
    double gameTime = 0;
    double lastCalibrationDuration = 0;
    /// Time of the last GameTimerStart(), plus all time since then that doesn't count as game time. The game time is
    /// the current time minus this value.
    double unusedTime = 0;
    double startCalibrateTime = -1; ///< start time of the running calibration, or -1
    double lastUpdateTime = 0;
};

} // namespace game_host
