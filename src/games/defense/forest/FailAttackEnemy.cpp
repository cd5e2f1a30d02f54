#include "games/defense/forest/FailAttackEnemy.h"

namespace games::defense {

void FailAttackEnemy::OnEnabled() {
    targetObserver->OnEnemyHitTarget.AddUnique({this, &FailAttackEnemy::OnFail});
    targetObserver->OnEnemyDefeated.AddUnique({this, &FailAttackEnemy::OnEnemyDefeated});
}

void FailAttackEnemy::OnDisabled() {
    if (!targetObserver)
        return;
    targetObserver->OnEnemyHitTarget.Remove({this, &FailAttackEnemy::OnFail});
    targetObserver->OnEnemyDefeated.Remove({this, &FailAttackEnemy::OnEnemyDefeated});
}

void FailAttackEnemy::OnFail() {
    if (enemyAttackEffect)
        enemyAttackEffect->StartEffect();
    if (source)
        source->Play();
    if (lightForestBehavior)
        lightForestBehavior->SetEvil();
}

void FailAttackEnemy::OnEnemyDefeated() {
    if (lightForestBehavior)
        lightForestBehavior->UnsetEvil();
}

} // namespace games::defense
