#pragma once

#include "engine/core/Event.h"

namespace game_host {

/// Calculates game time, which excludes the time while a device wasn't ready. All values are seconds.
class GameTimer {
public:
    GameTimer() { ResetTime(); }

    double GameEndTime = 0; ///< game time at which the game ends; 0 means no limit
    engine::Event<> OnGameEndTimeOut;

    double GameTime() const { return gameTime; }
    double LastCalibrationTime() const { return lastCalibrationTime; }

    void ResetTime();
    void GameTimerStart(); ///< restarts game time at 0
    /// Adds the time since the last update if `inGameTime` is true, otherwise excludes it.
    void UpdateGameTimer(bool inGameTime);
    void UpdateLastCalibrationTimer(bool inCalibration);
    void CheckGameEnd(); ///< raises OnGameEndTimeOut once when GameEndTime is reached

private:
    double gameTime = 0;
    double lastCalibrationTime = 0;
    double unusedTime = 0; ///< start time of the clock plus all excluded time
    double startCalibrateTime = -1; ///< start time of the running calibration, or -1
    double lastTimeSek = 0;
};

} // namespace game_host
