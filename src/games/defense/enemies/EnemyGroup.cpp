#include "games/defense/enemies/EnemyGroup.h"

#include "engine/core/Random.h"
#include "engine/scene/World.h"

namespace games::defense {

void EnemyGroup::SetEnemies(int enemiesNumber) {
    isKillable = false;
    const size_t count = std::min(size_t(std::max(enemiesNumber, 1)), spawnPoints.size());
    for (size_t i = 0; i < count; ++i) {
        auto& prefab = *engine::Random::Shared().Pick(spawnPrefab);
        auto& point = *spawnPoints[i];
        auto& made = engine::World::Get().Instantiate(prefab, point.transform.Position(),
                                                      prefab.transform.LocalRotation(), &point);
        enemies.emplace_back(made.Get<Enemy>());
        enemies.back()->Init(GetObject());
    }
}

void EnemyGroup::SetAnimationIdle() {
    CallAll(&Enemy::SetAnimationIdle);
}

void EnemyGroup::SetAnimationAttack() {
    CallAll(&Enemy::SetAnimationAttack);
}

void EnemyGroup::WeaponSetEnable(bool isAttack) {
    CallAll(&Enemy::WeaponSetEnable, isAttack);
}

void EnemyGroup::ActivateOutline() {
    CallAll(&Enemy::ActivateOutline);
}

void EnemyGroup::DeactivateOutline() {
    CallAll(&Enemy::DeactivateOutline);
}

void EnemyGroup::SetStandardVisualState() {
    CallAll(&Enemy::SetStandardVisualState);
}

void EnemyGroup::SetDefeatedVisualState() {
    CallAll(&Enemy::SetDefeatedVisualState);
}

} // namespace games::defense
