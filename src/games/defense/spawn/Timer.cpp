#include "games/defense/spawn/Timer.h"

namespace games::defense {

void Timer::OnGameEntered() {
    if (Config().SpawnRate > 0)
        duration = Config().SpawnRate;
    isPause = false;
}

void Timer::OnGamePauseChanged(bool isPaused) {
    if (startOnAwake)
        SetPause(isPaused);
}

void Timer::OnGameTick(float seconds) {
    if (isPause || hasEnded || !Status().IsDevicesReady())
        return;
    currentDuration -= seconds * speed;
    if (currentDuration > 0)
        return;
    TryEventOfEnd();
    currentDuration = duration;
    hasEnded = !isLooped;
}

void Timer::TryEventOfEnd() {
    if (!isPause)
        OnTimerEnd();
}

void Timer::StopTimer() {
    if (isEndedOnDestroy)
        TryEventOfEnd();
    hasEnded = true;
}

void Timer::OnDestroyed() {
    if (isEndedOnDestroy)
        StopTimer();
}

} // namespace games::defense
