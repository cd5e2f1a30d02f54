#pragma once

#include "games/defense/field/DefenseComponent.h"

namespace games::defense {

/// Raises OnTimerEnd as soon as the devices are ready for the first time. If isLooped is true, raises it again every
/// `duration` seconds, not counting pauses. If isLooped is false, `duration` has no effect.
class Timer : public DefenseComponent {
public:
    float duration = 6; ///< seconds; the game's settings can override this value
    bool isEndedOnDestroy = false; ///< if true, OnTimerEnd is also raised when the timer is stopped or destroyed
    bool isLooped = false; ///< if true, the timer starts again whenever it ends
    /// If true, OnTimerEnd isn't raised when the timer is stopped or destroyed while the game is paused. Despite its
    /// name, this field doesn't affect when the timer starts.
    bool startOnAwake = false;
    float speed = 1; ///< factor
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
                         (duration, isEndedOnDestroy, isLooped, startOnAwake, speed, OnTimerEnd), (), ())
};

} // namespace games::defense
