#include "games/defense/cast/HitEffect.h"

#include "engine/render/MeshRenderer.h"

namespace games::defense {

glm::vec3 GroupExtents(const engine::Object& group) {
    auto* body = group.GetInSubtree<engine::MeshRenderer>();
    return body ? body->WorldBounds().extents : glm::vec3(0);
}

float GroupRadius(const engine::Object& group) {
    const glm::vec3 half = GroupExtents(group);
    return std::max({half.x, half.y, half.z});
}

} // namespace games::defense
