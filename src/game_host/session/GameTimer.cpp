#include "game_host/session/GameTimer.h"

#include "framework/TimeUtils.h"

namespace game_host {

using framework::TimeUtils;

void GameTimer::ResetTime() {
    GameTimerStart();
    lastCalibrationDuration = 0;
}

void GameTimer::GameTimerStart() {
    lastUpdateTime = unusedTime = TimeUtils::TimeSek();
    gameTime = 0;
}

void GameTimer::UpdateGameTimer(bool inGameTime) {
    const double now = TimeUtils::TimeSek();
    if (inGameTime)
        gameTime = now - unusedTime;
    else
        unusedTime += now - lastUpdateTime;
    lastUpdateTime = now;
}

void GameTimer::UpdateLastCalibrationTimer(bool inCalibration) {
    const double now = TimeUtils::TimeSek();
    if (inCalibration && startCalibrateTime < 0)
        startCalibrateTime = now;
    if (startCalibrateTime < 0)
        return;
    lastCalibrationDuration = now - startCalibrateTime;
    if (!inCalibration)
        startCalibrateTime = -1;
}

void GameTimer::CheckGameEnd() {
    if (GameEndTime <= 0 || gameTime < GameEndTime)
        return;
    GameEndTime = 0;
    OnGameEndTimeOut();
}

} // namespace game_host
