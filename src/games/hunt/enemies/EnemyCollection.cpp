#include "games/hunt/enemies/EnemyCollection.h"

#include "engine/core/Log.h"
#include "engine/core/Random.h"
#include "engine/scene/World.h"

namespace games::hunt {

using engine::Random;

void EnemyCollection::OnCreated() {
    currentEnemyTemplateIndex = size_t(Random::Shared().Range(0, int(enemyTemplates.size())));
    if (enemyTemplates.empty())
        engine::Log::Error("[EnemyCollection] enemyTemplates is empty, so no dragon can appear");
    Publish();
}

engine::Object& EnemyCollection::GetRandomEnemyTemplate() {
    if (!consecutiveEnemies)
        return *Random::Shared().Pick(enemyTemplates);
    return *enemyTemplates[currentEnemyTemplateIndex++ % enemyTemplates.size()];
}

EnemyControl* EnemyCollection::TakeFromPool() {
    if (pool.empty())
        return engine::World::Get().Instantiate(GetRandomEnemyTemplate()).GetInSubtree<EnemyControl>(true);
    EnemyControl* enemy = pool.back();
    pool.pop_back();
    return enemy;
}

EnemyControl* EnemyCollection::GetEnemy() {
    if (enemyTemplates.empty())
        return nullptr;
    EnemyControl* enemy = TakeFromPool();
    enemy->Show();
    enemies.push_back(enemy);
    EnemyCreated();
    if (!firstEnemy) {
        firstEnemy = enemy;
        FirstEnemyChanged(enemy);
    }
    return enemy;
}

void EnemyCollection::RemoveEnemy(EnemyControl* enemy) {
    const bool wasLive = std::erase(enemies, enemy) > 0;
    firstEnemy = enemies.empty() ? nullptr : enemies.front();
    FirstEnemyChanged(firstEnemy);
    if (!wasLive)
        return;
    enemy->Hide();
    if (pool.size() < maxPoolSize)
        pool.push_back(enemy);
    EnemyDestroyed();
}

void EnemyCollection::ChangeFirstEnemy(EnemyControl* enemy) {
    if (std::ranges::find(enemies, enemy) == enemies.end())
        return;
    firstEnemy = enemy;
    TargetEnemyChanged(enemy);
}

} // namespace games::hunt
