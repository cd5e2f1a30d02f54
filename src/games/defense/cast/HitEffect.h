#pragma once

#include "engine/scene/Object.h"

namespace games::defense {

/// What a projectile does to a group before the hit counts.
class HitEffect : public engine::Component {
public:
    virtual engine::Routine StartEffect(engine::Ref<engine::Object> group) = 0; ///< ends when it is over

private:
    BOOST_DESCRIBE_CLASS(HitEffect, (Component), (), (), ())
};

/// An effect that is made as large as the group that it belongs to.
class IEffectSizeChangeable {
public:
    virtual ~IEffectSizeChangeable() = default;
    virtual void ChangeSize(glm::vec3 size) = 0;
};

/// Half the size of a group: that of its first creature's body. None when it shows nothing.
glm::vec3 GroupExtents(const engine::Object& group);
float GroupRadius(const engine::Object& group); ///< the largest of them

} // namespace games::defense
