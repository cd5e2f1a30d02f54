#pragma once

#include "game_host/core/GameComponent.h"

namespace game_host {

/// Measures how well the player keeps the value in the target frame. Each game's scene has one such component.
/// FeedbackLight, FeedbackColor, FeedbackVolume, FeedbackParticles and others show the result to the player.
class Feedback : public GameComponent {
public:
    static constexpr float reach = 25; ///< distance of the value from the target frame at which closeness is 0
    static constexpr float riseTime = 30; ///< seconds in the target frame for recent success to rise from 0 to 1
    static constexpr float fallTime = 15; ///< seconds outside the target frame for recent success to fall from 1 to 0
    static constexpr float totalTime = 200; ///< total seconds in the target frame for total success to rise from 0 to 1

    float Closeness() const { return closeness; } ///< 1 in the target frame, decreasing linearly with the distance
    float RecentSuccess() const { return recentSuccess; } ///< rises in the target frame, falls outside it
    float TotalSuccess() const { return totalSuccess; } ///< rises in the target frame, never falls

    /// Returns the Feedback of the current scene, or null if there is none.
    static Feedback* Find() { return current; }
    /// Returns true while a game that has begun is paused. Moving scenery should then stop.
    static bool IsHeld() { return current && current->held; }

    void OnEnabled() override { current = this; }
    void OnGameTick(float seconds) override;

private:
    void Measure(float seconds);

    static inline engine::Ref<Feedback> current;

    float closeness = 0;
    float recentSuccess = 0;
    float totalSuccess = 0;
    bool held = false;

    BOOST_DESCRIBE_CLASS(Feedback, (GameComponent), (), (), ())
};

} // namespace game_host
