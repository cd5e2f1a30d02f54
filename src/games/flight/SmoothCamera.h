#pragma once

#include "engine/scene/Object.h"

namespace games::flight {

/// Keeps a camera at an offset from an object, and smooths its sideways movement.
class SmoothCamera : public engine::Component {
public:
    engine::Ref<engine::Object> LookAt;
    bool smoothMoving = true;
    float smoothSpeed = 0.125f; ///< fraction of the remaining distance that the camera moves in each fixed step
    glm::vec3 offset{0, 5, -12};

    void OnFixedStep(float) override {
        const glm::vec3 wanted = LookAt->transform.Position() + offset;
        const float x = GetTransform().Position().x;
        GetTransform().SetPosition({engine::Lerp(x, wanted.x, smoothMoving ? smoothSpeed : 1), wanted.y, wanted.z});
    }

private:
    BOOST_DESCRIBE_CLASS(SmoothCamera, (Component), (LookAt, smoothMoving, smoothSpeed, offset), (), ())
};

} // namespace games::flight
