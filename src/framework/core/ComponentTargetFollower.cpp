#include "framework/core/ComponentTargetFollower.h"

namespace framework::core {

void ComponentTargetFollower::MoveTowardsTarget(float seconds) {
    if (!target)
        return;
    const glm::vec3 point = target->transform.PointToWorld({offsetX, offsetY, offsetZ});
    auto& own = GetTransform();
    own.SetPosition(engine::SmoothDamp(own.Position(), point, velocity, smoothTime, seconds));
}

} // namespace framework::core
