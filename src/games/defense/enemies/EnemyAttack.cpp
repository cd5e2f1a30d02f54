#include "games/defense/enemies/EnemyAttack.h"

namespace games::defense {

void EnemyAttack::OnGameTick(float) {
    if (!Status().IsDevicesReady() || !isAttackReady || isAttack || Get<Target>()->IsDead())
        return;
    Get<Target>()->SetAttack();
    SetIsAttack(true);
}

void EnemyAttack::SetIsAttack(bool isAttacking) {
    isAttack = isAttacking;
    Get<EnemyGroup>()->WeaponSetEnable(isAttacking);
    if (isAttacking)
        Get<Target>()->StopMoving();
    else
        Get<Target>()->StartMoving();
}

void EnemyAttack::KillHandler() {
    isAttack = false;
    Get<EnemyGroup>()->WeaponSetEnable(false);
}

} // namespace games::defense
