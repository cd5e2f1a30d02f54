#pragma once

#include "engine/scene/Object.h"

namespace games::defense {

/// Turns smoothly towards its target.
class LookAtTarget : public engine::Component {
public:
    engine::Ref<engine::Object> target;
    float turnSpeed = 5; ///< fraction of the remaining angle per second
    /// Axes that may turn. If none is set, all turn in the forest, and none at the castle.
    bool isRotateX = false, isRotateY = false, isRotateZ = false;
    glm::vec3 maxAngle{0}, minAngle{0}; ///< limits of the angles in degrees, only used at the castle
    bool dynamicAngleOffset = false; ///< aims at the centre of a group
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
