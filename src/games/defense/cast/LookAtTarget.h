#pragma once

#include "engine/scene/Object.h"

namespace games::defense {

/// Rotates its object smoothly towards the target.
class LookAtTarget : public engine::Component {
public:
    engine::Ref<engine::Object> target;
    /// The object rotates by turnSpeed times the remaining angle per second, so it slows down towards the end.
    float turnSpeed = 5;
    /// Axes around which the object may rotate. If none is set, it rotates around all axes in the forest game, and not
    /// at all in the castle game.
    bool isRotateX = false, isRotateY = false, isRotateZ = false;
    glm::vec3 maxAngle{0}, minAngle{0}; ///< limits of the angles in degrees, only used in the castle game
    /// If this is true and the target is a group of enemies, SetTarget() sets angleOffset so that the object faces the
    /// centre of the group.
    bool dynamicAngleOffset = false;
    glm::vec3 angleOffset{0};

    void SetTarget(engine::Object* newTarget);
    static float LimitRotationValue(float value, float min, float max);

    void OnLateFrame(float seconds) override;

private:
    glm::vec3 KeepLockedAxes(glm::vec3 rotated, glm::vec3 current) const;
    glm::quat LimitedRotationTowards(glm::quat look, float fraction) const;

    BOOST_DESCRIBE_CLASS(LookAtTarget, (Component),
                         (target, turnSpeed, isRotateX, isRotateY, isRotateZ, maxAngle, minAngle, dynamicAngleOffset,
                          angleOffset),
                         (), ())
};

} // namespace games::defense
