#include "framework/core/ComponentRandomRotate.h"

#include "engine/core/Random.h"
#include "engine/physics/Rigidbody.h"
#include "engine/scene/Object.h"

#include <numbers>

namespace framework::core {

void ComponentRandomRotate::Play() {
    constexpr float maxSpeed = 2 * std::numbers::pi_v<float>; // one turn per second; faster objects seem to flicker
    if (auto* body = Get<engine::Rigidbody>())
        body->angularVelocity = engine::Random::Shared().InsideUnitSphere() * maxSpeed;
}

void ComponentRandomRotate::Stop() {
    if (auto* body = Get<engine::Rigidbody>())
        body->angularVelocity = glm::vec3(0);
}

} // namespace framework::core
