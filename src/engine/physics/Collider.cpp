#include "engine/physics/Collider.h"

#include "engine/physics/Physics.h"
#include "engine/scene/Object.h"

namespace engine {

void Collider::OnEnabled() {
    Physics::Get().Add(*this);
}

void Collider::OnDisabled() {
    Physics::Get().Remove(*this);
}

Collider::Filter Collider::CurrentFilter() const {
    return {isTrigger, GetObject().layer, mask};
}

Volume SphereCollider::GetVolume() const {
    auto& transform = GetTransform();
    glm::vec3 scale = glm::abs(transform.Scale());
    Volume result;
    result.center = transform.PointToWorld(center);
    result.radius = radius * std::max({scale.x, scale.y, scale.z});
    return result;
}

Volume BoxCollider::GetVolume() const {
    auto& transform = GetTransform();
    return {transform.PointToWorld(center), glm::mat3_cast(transform.Rotation()),
            glm::abs(size * transform.Scale()) * 0.5f, 0};
}

} // namespace engine
