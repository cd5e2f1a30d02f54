#include "games/hunt/enemies/CubeArea.h"

#include "engine/core/Random.h"
#include "engine/scene/Object.h"

namespace games::hunt {

void CubeArea::OnCreated() {
    if (auto* box = Get<engine::BoxCollider>(); box && disableCollider)
        box->SetEnabled(false);
}

glm::vec3 CubeArea::GetRandomPointInArea(float offset) const {
    const auto* box = Get<engine::BoxCollider>();
    const glm::vec3 half = box ? box->size * 0.5f * offset : glm::vec3(0);
    glm::vec3 point = GetTransform().Position() + (box ? box->center : glm::vec3(0));
    for (int axis = 0; axis < 3; ++axis)
        point[axis] += engine::Random::Shared().Range(-half[axis], half[axis]);
    return point;
}

} // namespace games::hunt
