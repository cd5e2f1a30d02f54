#include "games/defense/enemies/Move.h"

namespace games::defense {

void Move::OnEnabled() {
    if (runSpeedMultiplier <= 0)
        runSpeedMultiplier = 1;
}

void Move::SetSpeed(float newSpeed) {
    if (newSpeed >= minSpeed && newSpeed <= maxSpeed)
        moveSpeed = speed = newSpeed;
}

void Move::OnGameTick(float seconds) {
    if (isPause || !Status().IsDevicesReady())
        return;
    const glm::vec3 way = moveDirection == glm::vec3(0) ? GetTransform().Forward() : moveDirection;
    GetTransform().SetLocalPosition(GetTransform().LocalPosition() + way * speed * seconds);
}

} // namespace games::defense
