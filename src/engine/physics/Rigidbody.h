#pragma once

#include "engine/scene/Component.h"

#include <glm/vec3.hpp>

namespace engine {

/// Moves its object by forces and collisions. The shape of the body consists of the solid colliders on the object and
/// its descendants. Setting the object's transform moves the body, but keeps its velocities.
class Rigidbody : public Component {
public:
    float mass = 1;
    bool useGravity = true;
    bool isKinematic = false; ///< if true, forces and collisions don't move this body, but it still pushes other bodies
    glm::vec3 velocity{0}; ///< in world units per second
    glm::vec3 angularVelocity{0}; ///< in radians per second, around the world's axes

    /// Applies a force throughout the next fixed step.
    void AddForce(glm::vec3 push) { force += push; }

    void OnEnabled() override;
    void OnDisabled() override;

private:
    friend class Bodies;
    glm::vec3 force{0};

    BOOST_DESCRIBE_CLASS(Rigidbody, (Component), (mass, useGravity, isKinematic, velocity, angularVelocity), (), ())
};

} // namespace engine
