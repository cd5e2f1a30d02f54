#include "games/race/Obstacle.h"

#include "engine/scene/Object.h"

namespace games::race {

void Obstacle::Reset() {
    if (rigidBody)
        rigidBody->velocity = rigidBody->angularVelocity = glm::vec3(0);
    GetTransform().SetRotation({1, 0, 0, 0});
    GetTransform().SetPosition(glm::vec3(0));
}

void Obstacle::OnFrame(float) {
    const glm::vec3 place = GetTransform().Position();
    if (place.y < 0)
        GetTransform().SetPosition({place.x, 0, place.z});
}

} // namespace games::race
