#pragma once

#include "engine/scene/Object.h"

namespace games::defense {

/// Base class for a projectile's effect on a group of enemies. The group is only defeated when the effect has ended.
class HitEffect : public engine::Component {
public:
    /// Starts the effect on the group. Returns a routine that ends when the effect ends.
    virtual engine::Routine StartEffect(engine::Ref<engine::Object> group) = 0;

private:
    BOOST_DESCRIBE_CLASS(HitEffect, (Component), (), (), ())
};

/// Interface of effects that are scaled to the size of the creature that was hit.
class IEffectSizeChangeable {
public:
    virtual ~IEffectSizeChangeable() = default;
    virtual void ChangeSize(glm::vec3 size) = 0;
};

/// Returns half the size of the group's first active mesh, or 0 if there is none.
glm::vec3 FirstMeshExtents(const engine::Object& group);
float FirstMeshRadius(const engine::Object& group); ///< returns the largest component of FirstMeshExtents()

} // namespace games::defense
