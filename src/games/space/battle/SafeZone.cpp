#include "games/space/battle/SafeZone.h"

#include "engine/core/Maths.h"

namespace games::space {

void SafeZone::OnGameTick(float seconds) {
    auto* ship = probe ? probe->Player() : nullptr;
    const auto* device = ship ? ship->Device() : nullptr;
    if (!device)
        return;
    const auto frame = device->ReadFrame(Status().CurrentGameTime() + ahead);
    const float start = ship->StartPosition().x;
    left = engine::SmoothDamp(left, start * (1 - float(frame.bottom) * 0.01f), leftSpeed, smoothTime, seconds);
    right = engine::SmoothDamp(right, start * (1 - float(frame.top) * 0.01f), rightSpeed, smoothTime, seconds);

    const glm::vec3 place = GetTransform().Position();
    GetTransform().SetPosition({(left + right) / 2, ship->StartPosition().y, place.z});
    const glm::vec3 scale = GetTransform().LocalScale();
    GetTransform().SetLocalScale({right - left, scale.y, scale.z});
}

} // namespace games::space
