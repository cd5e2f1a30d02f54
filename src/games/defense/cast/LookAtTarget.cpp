#include "games/defense/cast/LookAtTarget.h"

#include "games/defense/enemies/CenterEnemy.h"
#include "games/defense/field/MageInitialize.h"

namespace games::defense {

void LookAtTarget::SetTarget(engine::Object* newTarget) {
    target = newTarget;
    if (!dynamicAngleOffset || !newTarget)
        return;
    if (auto* center = newTarget->GetInSubtree<CenterEnemy>())
        angleOffset = center->GetTransform().LocalPosition() * center->Scale();
}

float LookAtTarget::LimitRotationValue(float value, float min, float max) {
    return std::clamp(value > 180 ? value - 360 : value, min, max);
}

void LookAtTarget::OnLateFrame(float seconds) {
    if (!target)
        return;
    const glm::vec3 way = target->transform.Position() - GetTransform().Position() + angleOffset;
    const glm::quat look = engine::LookRotation(way), now = GetTransform().Rotation();
    const float part = turnSpeed * seconds;
    if (MageInitialize::IsCastleGame())
        return GetTransform().SetRotation(LimitedRotationTowards(look, part));
    const bool isFree = !isRotateX && !isRotateY && !isRotateZ;
    const glm::quat goal =
        isFree ? look : engine::FromEuler(KeepLockedAxes(engine::ToEuler(look), engine::ToEuler(now)));
    GetTransform().SetRotation(engine::Slerp(now, goal, part));
}

glm::vec3 LookAtTarget::KeepLockedAxes(glm::vec3 rotated, glm::vec3 current) const {
    return {isRotateX ? rotated.x : current.x, isRotateY ? rotated.y : current.y, isRotateZ ? rotated.z : current.z};
}

glm::quat LookAtTarget::LimitedRotationTowards(glm::quat look, float fraction) const {
    const glm::quat now = GetTransform().Rotation();
    glm::vec3 rotated = engine::ToEuler(engine::Slerp(now, look, fraction));
    for (int axis = 0; axis < 3; ++axis)
        rotated[axis] = LimitRotationValue(rotated[axis], minAngle[axis], maxAngle[axis]);
    return engine::FromEuler(KeepLockedAxes(rotated, engine::ToEuler(now)));
}

} // namespace games::defense
