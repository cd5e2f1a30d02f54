#pragma once

#include "engine/core/Event.h"

namespace game_host {

/// The arithmetic of game time: it leaves out every stretch in which somebody wasn't ready. Seconds throughout.
class GameTimer {
public:
    GameTimer() { ResetTime(); }

    double GameEndTime = 0; ///< 0: none
    engine::Event<> OnGameEndTimeOut;

    double GameTime() const { return gameTime; }
    double LastCalibrationTime() const { return lastCalibrationTime; }

    void ResetTime();
    void GameTimerStart(); ///< game time begins anew
    void UpdateGameTimer(bool inGameTime); ///< counts the time since the last update, or leaves it out
    void UpdateLastCalibrationTimer(bool inCalibration);
    void CheckGameEnd(); ///< tells the end once

private:
    double gameTime = 0;
    double lastCalibrationTime = 0;
    double unusedTime = 0; ///< where the clock began, and all that was left out
    double startCalibrateTime = -1; ///< -1: none runs
    double lastTimeSek = 0;
};

} // namespace game_host
