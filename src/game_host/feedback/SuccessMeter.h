#pragma once

#include "game_host/core/GameComponent.h"

namespace game_host {

/// Measures the player's success: how close the player's value is to the target frame, and how long it stays there. The
/// player's value is a number from 0 to 100 that is calculated from the sensor's signal. The target frame is the range
/// that this value must reach.
///
/// FeedbackLight, FeedbackColor, FeedbackVolume, FeedbackParticles and others show the success to the player. Each
/// game's scene has one SuccessMeter.
class SuccessMeter : public GameComponent {
public:
    /// ClosenessToTarget() is 0 if the player's value is at least this many percentage points outside the target frame.
    static constexpr float maxDistance = 25;
    /// Seconds that RecentSuccess() takes to rise from 0 to 1 while the player's value is in the target frame.
    static constexpr float recentSuccessRiseTime = 30;
    /// Seconds that RecentSuccess() takes to fall from 1 to 0 while the player's value is outside the target frame, and
    /// ClosenessToTarget() while the sensor isn't ready.
    static constexpr float fallTime = 15;
    /// Seconds that the player's value must spend in the target frame for TotalSuccess() to rise from 0 to 1.
    static constexpr float totalSuccessRiseTime = 200;

    /// Returns 1 if the player's value is in the target frame. Otherwise, the result decreases with the distance from
    /// the target frame, down to 0.
    float ClosenessToTarget() const { return closenessToTarget; }
    /// Rises while the player's value is in the target frame, and falls while it is outside.
    float RecentSuccess() const { return recentSuccess; }
    /// Rises while the player's value is in the target frame, and never falls.
    float TotalSuccess() const { return totalSuccess; }

    /// Returns the current scene's SuccessMeter, or null if there is none.
    static SuccessMeter* Find() { return current; }
    /// Returns true while a menu is open, except before game time has started. Components that move scenery should stop
    /// then.
    static bool IsPaused() { return current && current->isPaused; }

    void OnEnabled() override { current = this; }
    void OnGameTick(float seconds) override;

private:
    void UpdateSuccess(float seconds);

    static inline engine::Ref<SuccessMeter> current;

    float closenessToTarget = 0;
    float recentSuccess = 0;
    float totalSuccess = 0;
    bool isPaused = false;

    BOOST_DESCRIBE_CLASS(SuccessMeter, (GameComponent), (), (), ())
};

} // namespace game_host
