#pragma once

#include "engine/scene/Object.h"

namespace games::defense {

/// Turns gently towards its target.
class LookAtTarget : public engine::Component {
public:
    engine::Ref<engine::Object> target;
    float turnSpeed = 5; ///< parts of the way a second
    bool isRotateX = false, isRotateY = false, isRotateZ = false; ///< the only angles that turn; none: it turns freely
    glm::vec3 maxAngle{0}, minAngle{0}; ///< of those angles, at the castle
    bool dynamicAngleOffset = false; ///< aims at the middle of a group
    glm::vec3 angleOffset{0};

    void SetTarget(engine::Object* newTarget);
    static float LimitRotationValue(float value, float min, float max);

    void OnLateFrame(float seconds) override;

private:
    glm::vec3 PickTurning(glm::vec3 turned, glm::vec3 resting) const;
    glm::quat TurnLimited(glm::quat look, float part) const;

    BOOST_DESCRIBE_CLASS(LookAtTarget, (Component),
                         (target, turnSpeed, isRotateX, isRotateY, isRotateZ, maxAngle, minAngle, dynamicAngleOffset,
                          angleOffset),
                         (), ())
};

} // namespace games::defense
