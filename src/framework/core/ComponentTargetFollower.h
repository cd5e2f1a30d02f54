#pragma once

#include "engine/scene/Object.h"
#include "framework/core/Component.h"

namespace framework::core {

/// Makes its object smoothly follow a point that has a fixed position relative to `target`.
class ComponentTargetFollower : public Component {
public:
    void SetTargetAndPlay(engine::Object* to) {
        SetTarget(to);
        Play();
    }
    void SetTarget(engine::Object* to) { target = to; }
    void SetSmoothTime(float seconds) { smoothTime = seconds; }

    void OnInit() override { ApplyPlayOnInit(); }
    void OnUpdate(float seconds) override {
        if (!useFixedUpdate)
            MoveTowardsTarget(seconds);
    }
    void OnFixedUpdate(float seconds) override {
        if (useFixedUpdate)
            MoveTowardsTarget(seconds);
    }

private:
    void MoveTowardsTarget(float seconds);

    engine::Ref<engine::Object> target;
    float offsetX = 0, offsetY = 0, offsetZ = 0; ///< position of the point to follow, in the target's local coordinates
    float smoothTime = 0.5f; ///< approximate time to reach the point to follow, in seconds
    bool useFixedUpdate = false; ///< if true, moves the object in each physics step instead of each frame
    glm::vec3 velocity{0};

    BOOST_DESCRIBE_CLASS(ComponentTargetFollower, (Component), (), (),
                         (target, offsetX, offsetY, offsetZ, smoothTime, useFixedUpdate))
};

} // namespace framework::core
