#pragma once

#include "game_host/feedback/FeedbackBinding.h"
#include "games/defense/spawn/Timer.h"

namespace games::defense {

/// Speeds up the Timer on its object as the feedback value rises, so that more enemies appear when the player does
/// well.
class FeedbackTimerSpeed : public game_host::FeedbackBinding {
public:
    float from = 1, to = 1.5f; ///< speed factors at the lowest and at the highest feedback value

protected:
    void Apply(float part) override { Get<Timer>()->speed = engine::Lerp(from, to, part); }

private:
    BOOST_DESCRIBE_CLASS(FeedbackTimerSpeed, (FeedbackBinding), (from, to), (), ())
};

} // namespace games::defense
