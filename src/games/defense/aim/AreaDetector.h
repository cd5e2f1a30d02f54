#pragma once

#include "games/defense/aim/IHaveTargets.h"
#include "games/defense/cast/IDetectorEnemy.h"

namespace games::defense {

/// Reports in each frame the first object to shoot at and the first to miss.
class AreaDetector : public engine::Component, public IDetectorEnemy {
public:
    engine::Ref<IHaveTargets> targets; ///< null: this object's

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
