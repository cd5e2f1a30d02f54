#pragma once

#include "games/defense/field/DefenseComponent.h"

namespace games::defense {

/// Raises OnTimerEnd when the next group is due: first when the game is entered, then at the interval from the game's
/// settings.
class Timer : public DefenseComponent {
public:
    float duration = 6; ///< seconds; the game's settings can override it
    bool isEndedOnDestroy = false; ///< if true, OnTimerEnd is also raised when the timer is stopped or destroyed
    bool isLooped = false; ///< if false, the timer ends only once
    bool startOnAwake = false; ///< if true, the timer stops during pauses
    float pace = 1; ///< speed factor
    engine::Event<> OnTimerEnd;

    void SetPause(bool isEnabled) { isPause = isEnabled; }
    void TryEventOfEnd();
    void StopTimer();

    void OnGameEntered() override;
    void OnGamePauseChanged(bool isPaused) override;
    void OnGameTick(float seconds) override;
    void OnDestroyed() override;

private:
    bool isPause = true;
    bool hasEnded = false;
    float currentDuration = 0; ///< seconds left

    BOOST_DESCRIBE_CLASS(Timer, (DefenseComponent),
                         (duration, isEndedOnDestroy, isLooped, startOnAwake, pace, OnTimerEnd), (), ())
};

} // namespace games::defense
