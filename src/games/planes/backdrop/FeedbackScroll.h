#pragma once

#include "game_host/feedback/FeedbackBinding.h"
#include "games/planes/backdrop/PassingScenery.h"
#include "games/planes/backdrop/PlaneSizer.h"

namespace games::planes {

/// Sets the scroll speed of the PlaneSizer or PassingScenery on its object, depending on the feedback value.
class FeedbackScroll : public game_host::FeedbackBinding {
public:
    float from = 0.01f, to = 0.1f; ///< values of `scrollSpeed` at the lowest and at the highest feedback value

protected:
    void Apply(float part) override {
        const float speed = engine::Lerp(from, to, part);
        if (auto* scenery = Get<PassingScenery>())
            scenery->scrollSpeed = speed;
        else
            Get<PlaneSizer>()->scrollSpeed = speed;
    }

private:
    BOOST_DESCRIBE_CLASS(FeedbackScroll, (FeedbackBinding), (from, to), (), ())
};

} // namespace games::planes
