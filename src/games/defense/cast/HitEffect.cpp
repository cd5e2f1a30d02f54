#include "games/defense/cast/HitEffect.h"

#include "engine/render/MeshRenderer.h"

namespace games::defense {

glm::vec3 FirstMeshExtents(const engine::Object& group) {
    auto* body = group.GetInSubtree<engine::MeshRenderer>();
    return body ? body->WorldBounds().extents : glm::vec3(0);
}

float FirstMeshRadius(const engine::Object& group) {
    const glm::vec3 half = FirstMeshExtents(group);
    return std::max({half.x, half.y, half.z});
}

} // namespace games::defense
