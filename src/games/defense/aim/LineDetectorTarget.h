#pragma once

#include "engine/physics/Physics.h"
#include "games/defense/cast/IDetectorEnemy.h"
#include "games/defense/enemies/Target.h"

namespace games::defense {

/// Searches for groups of enemies along the world's positive z axis. Pauses after each group that it finds.
class LineDetectorTarget : public engine::Component, public IDetectorEnemy {
public:
    float distance = 50;
    float radius = 1;
    float scanDelay = 1; ///< seconds to wait before the first search, and after each search that found enemies
    engine::LayerMask mask;

    void OnStarted() override { currentDelay = scanDelay; }
    void OnFrame(float seconds) override {
        currentDelay -= seconds;
        if (currentDelay > 0)
            return;
        const auto hit =
            engine::Physics::Get().CastSphere(GetTransform().Position(), radius, {0, 0, 1}, distance, mask);
        if (!hit || !hit->collider->GetObject().Get<Target>())
            return;
        currentDelay = scanDelay;
        OnTargetDetection(&hit->collider->GetObject());
    }

private:
    float currentDelay = 0;

    BOOST_DESCRIBE_CLASS(LineDetectorTarget, (Component), (distance, radius, scanDelay, mask), (), ())
};

} // namespace games::defense
