#pragma once

#include "engine/scene/Component.h"

#include <glm/vec3.hpp>

namespace engine {

/// Lets forces and collisions move its object. The solid colliders on the object and below it are its shape.
/// Writing the transform puts it elsewhere; its velocities stay.
class Rigidbody : public Component {
public:
    float mass = 1;
    bool useGravity = true;
    bool isKinematic = false; ///< moved by its transform alone; still pushes others
    glm::vec3 velocity{0}; ///< units a second
    glm::vec3 angularVelocity{0}; ///< radians a second, round the world's axes

    /// Pushes throughout the next fixed step.
    void AddForce(glm::vec3 push) { force += push; }

    void OnEnabled() override;
    void OnDisabled() override;

private:
    friend class Bodies;
    glm::vec3 force{0};

    BOOST_DESCRIBE_CLASS(Rigidbody, (Component), (mass, useGravity, isKinematic, velocity, angularVelocity), (), ())
};

} // namespace engine
