#pragma once

#include "games/defense/enemies/Enemy.h"

namespace games::defense {

/// A group of creatures that walk together. Its object must have the components Move, Target and EnemyAttack, and one
/// collider for the whole group.
class EnemyGroup : public engine::Component {
public:
    std::vector<engine::Ref<engine::Object>> spawnPoints; ///< positions of the creatures, filled in this order
    std::vector<engine::Ref<engine::Object>> spawnPrefab; ///< templates; each creature is a copy of a random one
    bool isKillable = false; ///< true once the group is close enough for the mage's spell

    void SetIsKillable() { isKillable = true; }
    void SetEnemies(int enemiesNumber); ///< creates the creatures: at least one, at most one per spawn point
    const std::vector<engine::Ref<Enemy>>& Enemies() const { return enemies; }

    // Each of these functions calls the function of the same name on all creatures.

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
