#pragma once

#include "games/hunt/enemies/EnemyControl.h"

namespace games::hunt {

/// All flying dragons, and a pool of those that have left. The first one is the player's target.
class EnemyCollection : public engine::Component, public Single<EnemyCollection> {
public:
    static constexpr size_t MostInPool = 10000; ///< further ones stay hidden and aren't reused

    bool consecutiveEnemies = true; ///< takes the templates in turn; false: at random
    std::vector<engine::Ref<engine::Object>> enemyTemplates;

    engine::Event<> EnemyCreated, EnemyDestroyed;
    engine::Event<EnemyControl*> FirstEnemyChanged; ///< null if there is none; also raised whenever a dragon leaves
    engine::Event<EnemyControl*> TargetEnemyChanged; ///< raised by ChangeFirstEnemy()

    const std::vector<EnemyControl*>& EnemyList() const { return enemies; }
    EnemyControl* FirstEnemy() const { return firstEnemy; }
    bool FirstEnemyExist() const { return firstEnemy != nullptr; }

    EnemyControl* GetEnemy(); ///< adds a flying dragon; null without templates
    void RemoveEnemy(EnemyControl* enemy);
    void ChangeFirstEnemy(EnemyControl* enemy); ///< makes it the target until the next dragon leaves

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
