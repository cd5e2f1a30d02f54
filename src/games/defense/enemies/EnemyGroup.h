#pragma once

#include "games/defense/enemies/Enemy.h"

namespace games::defense {

/// Creatures that walk together. The same object has Move, Target, EnemyAttack and one collider for the whole group.
class EnemyGroup : public engine::Component {
public:
    std::vector<engine::Ref<engine::Object>> spawnPoints; ///< one creature at each, in this order
    std::vector<engine::Ref<engine::Object>> spawnPrefab; ///< each creature is a copy of a random one of these
    bool isKillable = false; ///< near enough to be cast at

    void SetIsKillable() { isKillable = true; }
    void SetEnemies(int enemiesNumber); ///< creates the creatures: at least one, at most one per spawn point
    const std::vector<engine::Ref<Enemy>>& Enemies() const { return enemies; }

    // These call the function of the same name on each creature.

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
    void CallAll(void (Enemy::*what)(Args...), Args... args) {
        for (auto& enemy : enemies)
            if (enemy)
                (enemy.Get()->*what)(args...);
    }

    std::vector<engine::Ref<Enemy>> enemies;

    BOOST_DESCRIBE_CLASS(EnemyGroup, (Component), (spawnPoints, spawnPrefab), (), ())
};

} // namespace games::defense
