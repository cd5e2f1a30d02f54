#pragma once

#include "engine/physics/Collider.h"

namespace games::hunt {

/// A box in the world, as its object's collider says; turning and scaling the object changes nothing.
class CubeArea : public engine::Component {
public:
    bool disableCollider = false; ///< nothing shall touch it

    void OnCreated() override;
    glm::vec3 GetRandomPointInArea(float offset) const; ///< 1: anywhere, 0: the middle

private:
    BOOST_DESCRIBE_CLASS(CubeArea, (Component), (disableCollider), (), ())
};

} // namespace games::hunt
