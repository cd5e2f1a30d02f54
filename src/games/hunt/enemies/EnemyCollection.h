#pragma once

#include "games/hunt/enemies/EnemyControl.h"

namespace games::hunt {

/// Contains all flying dragons, and a pool of hidden ones for reuse. The player aims at FirstEnemy().
class EnemyCollection : public engine::Component, public Single<EnemyCollection> {
public:
    static constexpr size_t maxPoolSize = 10000; ///< if the pool is full, removed dragons aren't reused

    bool consecutiveEnemies = true; ///< true: uses the templates in turn; false: picks random ones
    std::vector<engine::Ref<engine::Object>> enemyTemplates;

    engine::Event<> EnemyCreated, EnemyDestroyed;
    /// Raised when a dragon appears while there is no other, and whenever a dragon is removed. The argument is the
    /// player's current target, or null if there is none.
    engine::Event<EnemyControl*> FirstEnemyChanged;
    /// Raised by ChangeFirstEnemy(), which doesn't raise FirstEnemyChanged. The argument is the player's new target.
    engine::Event<EnemyControl*> TargetEnemyChanged;

    const std::vector<EnemyControl*>& EnemyList() const { return enemies; }
    EnemyControl* FirstEnemy() const { return firstEnemy; }
    bool FirstEnemyExist() const { return firstEnemy != nullptr; }

    EnemyControl* GetEnemy(); ///< adds and returns a flying dragon; returns null if there are no templates
    void RemoveEnemy(EnemyControl* enemy);
    /// Makes this dragon the target until any dragon is removed. Then the oldest dragon becomes the target.
    void ChangeFirstEnemy(EnemyControl* enemy);

    void OnCreated() override;

private:
    engine::Object& GetRandomEnemyTemplate();
    EnemyControl* TakeFromPool();

    std::vector<EnemyControl*> enemies, pool;
    EnemyControl* firstEnemy = nullptr;
    size_t currentEnemyTemplateIndex = 0;

    BOOST_DESCRIBE_CLASS(EnemyCollection, (Component), (consecutiveEnemies, enemyTemplates), (), ())
};

} // namespace games::hunt
