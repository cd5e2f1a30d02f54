#pragma once

#include "engine/core/Event.h"

namespace game_host {

/// Calculates game time, which excludes the time while a device wasn't ready. All values are seconds.
class GameTimer {
public:
    GameTimer() { ResetTime(); }

    double GameEndTime = 0; ///< 0 means no limit
    engine::Event<> OnGameEndTimeOut;

    double GameTime() const { return gameTime; }
    double LastCalibrationTime() const { return lastCalibrationTime; }

    void ResetTime();
    void GameTimerStart(); ///< restarts game time at 0
    void UpdateGameTimer(bool inGameTime); ///< adds the time since the last update, or excludes it
    void UpdateLastCalibrationTimer(bool inCalibration);
    void CheckGameEnd(); ///< raises OnGameEndTimeOut once

private:
    double gameTime = 0;
    double lastCalibrationTime = 0;
    double unusedTime = 0; ///< start of the clock plus all excluded time
    double startCalibrateTime = -1; ///< -1 if no calibration runs
    double lastTimeSek = 0;
};

} // namespace game_host
