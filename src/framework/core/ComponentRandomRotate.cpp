#include "framework/core/ComponentRandomRotate.h"

#include "engine/core/Random.h"
#include "engine/physics/Rigidbody.h"
#include "engine/scene/Object.h"

namespace framework::core {

void ComponentRandomRotate::Play() {
    auto& random = engine::Random::Shared();
    if (auto* body = Get<engine::Rigidbody>())
        body->angularVelocity = random.InsideUnitSphere() * random.Range(1.0f, 100.0f);
}

void ComponentRandomRotate::Stop() {
    if (auto* body = Get<engine::Rigidbody>())
        body->angularVelocity = glm::vec3(0);
}

} // namespace framework::core
