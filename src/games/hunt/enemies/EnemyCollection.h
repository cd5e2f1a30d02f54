#pragma once

#include "games/hunt/enemies/EnemyControl.h"

namespace games::hunt {

/// All dragons in the air. Whoever left waits to come back. The first one is the player's target.
class EnemyCollection : public engine::Component, public Single<EnemyCollection> {
public:
    static constexpr size_t MostInPool = 10000; ///< further ones stay hidden for good

    bool consecutiveEnemies = true; ///< one kind after the other; off: any
    std::vector<engine::Ref<engine::Object>> enemyTemplates;

    engine::Event<> EnemyCreated, EnemyDestroyed;
    engine::Event<EnemyControl*> FirstEnemyChanged; ///< may be none; told whenever one leaves
    engine::Event<EnemyControl*> TargetEnemyChanged; ///< another one got into the aim

    const std::vector<EnemyControl*>& EnemyList() const { return enemies; }
    EnemyControl* FirstEnemy() const { return firstEnemy; }
    bool FirstEnemyExist() const { return firstEnemy != nullptr; }

    EnemyControl* GetEnemy(); ///< a new one in the air; none without templates
    void RemoveEnemy(EnemyControl* enemy);
    void ChangeFirstEnemy(EnemyControl* enemy); ///< until the next one leaves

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
