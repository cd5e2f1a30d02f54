#include "engine/physics/Rigidbody.h"

#include "engine/physics/Physics.h"

namespace engine {

void Rigidbody::OnEnabled() {
    Physics::Get().Add(*this);
}

void Rigidbody::OnDisabled() {
    force = glm::vec3(0);
    Physics::Get().Remove(*this);
}

} // namespace engine
