#include "games/hunt/enemies/TargetEnemyChecker.h"

#include "engine/physics/Collider.h"
#include "engine/physics/Rigidbody.h"
#include "games/hunt/enemies/EnemyCollection.h"

namespace games::hunt {

void TargetEnemyChecker::OnCreated() {
    if (auto* collider = Get<engine::Collider>())
        collider->isTrigger = true;
    if (auto* body = Get<engine::Rigidbody>())
        body->isKinematic = true;
}

void TargetEnemyChecker::OnTriggerEnter(engine::Collider& other) {
    auto* enemy = other.GetObject().Root().Get<EnemyControl>();
    if (!enemy || !enemy->IsFlying())
        return;
    EnemyCollection::Instance()->RemoveEnemy(enemy);
    enemyEscaped();
}

} // namespace games::hunt
