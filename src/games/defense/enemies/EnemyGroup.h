#pragma once

#include "games/defense/enemies/Enemy.h"

namespace games::defense {

/// Creatures that walk together. The same object carries Move, Target, EnemyAttack and the collider that stands for
/// all.
class EnemyGroup : public engine::Component {
public:
    std::vector<engine::Ref<engine::Object>> spawnPoints; ///< one creature at each, in this order
    std::vector<engine::Ref<engine::Object>> spawnPrefab; ///< each is a copy of one of these
    bool isKillable = false; ///< near enough to be cast at

    void SetIsKillable() { isKillable = true; }
    void SetEnemies(int enemiesNumber); ///< fills it: at least one, at most one a point
    const std::vector<engine::Ref<Enemy>>& Enemies() const { return enemies; }

    // To all of them.

    void SetAnimationIdle();
    void SetAnimationAttack();
    void WeaponSetEnable(bool isAttack);
    void ActivateOutline();
    void DeactivateOutline();
    void SetStandardVisualState();
    void SetDefeatedVisualState();

    void Death() { GetObject().Destroy(); }

private:
    template <class... Args>
    void TellAll(void (Enemy::*what)(Args...), Args... args) {
        for (auto& enemy : enemies)
            if (enemy)
                (enemy.Get()->*what)(args...);
    }

    std::vector<engine::Ref<Enemy>> enemies;

    BOOST_DESCRIBE_CLASS(EnemyGroup, (Component), (spawnPoints, spawnPrefab), (), ())
};

} // namespace games::defense
