#pragma once

#include "games/defense/field/DefenseComponent.h"

namespace games::defense {

/// Says when the next group is due: at once when the game is entered, and then by the game's settings.
class Timer : public DefenseComponent {
public:
    float duration = 6; ///< seconds, where the settings give none
    bool isEndedOnDestroy = false; ///< its end also counts
    bool isLooped = false; ///< else it ends once
    bool startOnAwake = false; ///< rests in pauses
    float pace = 1; ///< runs so many times as fast
    engine::Event<> OnTimerEnd;

    void SetPause(bool isEnabled) { isPause = isEnabled; }
    void TryEventOfEnd();
    void StopTimer();

    void OnGameEntered() override;
    void OnGamePauseChanged(bool isPaused) override;
    void OnGameFrame(float seconds) override;
    void OnDestroyed() override;

private:
    bool isPause = true;
    bool hasEnded = false;
    float currentDuration = 0; ///< seconds left

    BOOST_DESCRIBE_CLASS(Timer, (DefenseComponent),
                         (duration, isEndedOnDestroy, isLooped, startOnAwake, pace, OnTimerEnd), (), ())
};

} // namespace games::defense
