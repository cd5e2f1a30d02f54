#pragma once

#include "engine/physics/Collider.h"

namespace games::hunt {

/// A box-shaped area with the size of the BoxCollider on its object. The object's rotation and scale are ignored.
class CubeArea : public engine::Component {
public:
    bool disableCollider = false; ///< if true, disables the BoxCollider, so that nothing collides with it

    void OnCreated() override;
    /// Returns a random point in the inner part of the box. `offset` is the size of this part, as a fraction of the
    /// box's size.
    glm::vec3 GetRandomPointInArea(float offset) const;

private:
    BOOST_DESCRIBE_CLASS(CubeArea, (Component), (disableCollider), (), ())
};

} // namespace games::hunt
