#pragma once

#include "games/defense/aim/IHaveTargets.h"
#include "games/defense/cast/IDetectorEnemy.h"

namespace games::defense {

/// Reports the groups of enemies at which the player aims. Each time the screen is drawn, raises OnTargetDetection for
/// one group inside the wedge that shows the target frame, and OnFailTargetDetection for one group outside this wedge.
class AreaDetector : public engine::Component, public IDetectorEnemy {
public:
    engine::Ref<IHaveTargets> targets; ///< if null, the IHaveTargets on this object is used

    void OnCreated() override {
        if (!targets)
            targets = Get<IHaveTargets>();
    }
    void OnFrame(float) override {
        if (auto& hit = targets->ObjectsToShoot(); !hit.empty())
            OnTargetDetection(hit.front());
        if (auto& missed = targets->ObjectsToFail(); !missed.empty())
            OnFailTargetDetection(missed.front());
    }

private:
    BOOST_DESCRIBE_CLASS(AreaDetector, (Component), (targets), (), ())
};

} // namespace games::defense
