#include "games/defense/enemies/Enemy.h"

#include "games/defense/enemies/EnableOutline.h"
#include "games/defense/enemies/EnemySideChanger.h"
#include "games/defense/field/MageInitialize.h"

namespace games::defense {

void Enemy::Init(engine::Object& group) {
    Controller().Initialize(group);
    SetStandardVisualState();
}

void Enemy::SetAnimationIdle() {
    MageInitialize::IsCastleGame() ? Controller().DieAnimation() : Controller().HitAnimation();
}

void Enemy::SetAnimationAttack() {
    Controller().AttackAnimation();
}

void Enemy::SetStandardVisualState() {
    if (auto* sides = Get<EnemySideChanger>())
        sides->SetStandard();
}

void Enemy::SetDefeatedVisualState() {
    if (auto* sides = Get<EnemySideChanger>())
        sides->SetDefeated();
}

void Enemy::ActivateOutline() {
    if (auto* outline = Get<EnableOutline>())
        outline->ActivateOutline();
}

void Enemy::DeactivateOutline() {
    if (auto* outline = Get<EnableOutline>())
        outline->DeactivateOutline();
}

void Enemy::WeaponSetEnable(bool isAttack) {
    if (auto& weapon = Controller().weapon)
        weapon->SetEnable(isAttack);
}

} // namespace games::defense
