#include "games/defense/castle/BattlementsCell.h"

#include "engine/core/Random.h"
#include "engine/physics/Collider.h"
#include "engine/physics/Rigidbody.h"
#include "engine/scene/Object.h"

namespace games::defense {

void BattlementsCell::OnStarted() {
    auto& random = engine::Random::Shared();
    for (auto* body : GetObject().GetAllInSubtree<engine::Rigidbody>()) {
        const float x = random.Range(-1.f, 1.f), z = random.Range(-1.f, 1.f);
        body->AddForce(strengh * strenghScale * glm::normalize(glm::vec3(x, 1, z)));
    }
    for (auto* collider : GetObject().GetAllInSubtree<engine::Collider>())
        collider->SetEnabled(false);
}

} // namespace games::defense
