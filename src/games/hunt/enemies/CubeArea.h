#pragma once

#include "engine/physics/Collider.h"

namespace games::hunt {

/// A box in the world with the size of its object's collider. Ignores the object's rotation and scale.
class CubeArea : public engine::Component {
public:
    bool disableCollider = false; ///< so that nothing collides with it

    void OnCreated() override;
    glm::vec3 GetRandomPointInArea(float offset) const; ///< offset 1: anywhere in the box, 0: its centre

private:
    BOOST_DESCRIBE_CLASS(CubeArea, (Component), (disableCollider), (), ())
};

} // namespace games::hunt
