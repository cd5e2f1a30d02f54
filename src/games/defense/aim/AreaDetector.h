#pragma once

#include "games/defense/aim/IHaveTargets.h"
#include "games/defense/cast/IDetectorEnemy.h"

namespace games::defense {

/// Reports the groups of enemies that the player is aiming at. Raises up to two events per rendered frame:
/// OnTargetDetection with one group that can be hit, and OnFailTargetDetection with one that can't.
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
