#pragma once

#include "engine/scene/Object.h"

namespace games::defense {

/// An effect of a projectile on a group, which runs before the hit counts.
class HitEffect : public engine::Component {
public:
    virtual engine::Routine StartEffect(engine::Ref<engine::Object> group) = 0; ///< ends with the effect

private:
    BOOST_DESCRIBE_CLASS(HitEffect, (Component), (), (), ())
};

/// An effect that is scaled to the size of the group that was hit.
class IEffectSizeChangeable {
public:
    virtual ~IEffectSizeChangeable() = default;
    virtual void ChangeSize(glm::vec3 size) = 0;
};

/// Returns half the size of the group's first active mesh, or 0 if it has none.
glm::vec3 GroupExtents(const engine::Object& group);
float GroupRadius(const engine::Object& group); ///< the largest of the GroupExtents()

} // namespace games::defense
