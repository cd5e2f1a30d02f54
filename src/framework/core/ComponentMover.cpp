#include "framework/core/ComponentMover.h"

#include "engine/scene/Object.h"

namespace framework::core {

void ComponentMover::OnUpdate(float seconds) {
    if (!UseFixedUpdate)
        Move(seconds);
}

void ComponentMover::OnFixedUpdate(float seconds) {
    if (UseFixedUpdate)
        Move(seconds);
}

void ComponentMover::Move(float seconds) {
    if (Direction == MoveDirection::None || MoveSpeed <= 0)
        return;
    const float distance = MoveSpeed * seconds;
    glm::vec3 position = GetTransform().LocalPosition();
    position.x += Direction == MoveDirection::Left ? -distance : distance;
    GetTransform().SetLocalPosition(position);
}

} // namespace framework::core
