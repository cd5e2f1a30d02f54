#pragma once

#include "engine/physics/Collider.h"

namespace games::hunt {

/// A box-shaped area with the size of the BoxCollider on its object. The object's rotation and scale are ignored.
class CubeArea : public engine::Component {
public:
    bool disableCollider = false; ///< if true, disables the BoxCollider, so that nothing collides with it

    void OnCreated() override;
    glm::vec3 GetRandomPointInArea(float offset) const; ///< `offset` is 1 for any point in the box, 0 for its centre

private:
    BOOST_DESCRIBE_CLASS(CubeArea, (Component), (disableCollider), (), ())
};

} // namespace games::hunt
