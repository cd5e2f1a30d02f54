#include "games/hunt/enemies/EnemySpawner.h"

#include "engine/core/Random.h"
#include "games/hunt/enemies/QuaternionHelper.h"

namespace games::hunt {

using engine::Random;

void EnemySpawner::Init() {
    currentSpawnIndex = size_t(Random::Shared().Range(0, int(spawnAreas.size())));
    isPause = EntryPoint().GameStatus().IsPaused();
    EnemyCollection::Instance()->EnemyCreated.Add({this, &EnemySpawner::OnEnemyCountChanged});
    EnemyCollection::Instance()->EnemyDestroyed.Add({this, &EnemySpawner::OnEnemyCountChanged});
    EntryPoint().GameStatus().OnGamePauseChanged.Add({this, &EnemySpawner::OnPause});
    StartSpawn();
}

void EnemySpawner::DeInit() {
    StopSpawn();
    EntryPoint().GameStatus().OnGamePauseChanged.Remove({this, &EnemySpawner::OnPause});
    if (auto* all = EnemyCollection::Instance()) {
        all->EnemyCreated.Remove({this, &EnemySpawner::OnEnemyCountChanged});
        all->EnemyDestroyed.Remove({this, &EnemySpawner::OnEnemyCountChanged});
    }
}

void EnemySpawner::StartSpawn() {
    if (!routine.IsRunning())
        routine = StartRoutine(SpawnEnemyRoutine());
}

engine::Routine EnemySpawner::SpawnEnemyRoutine() {
    while (true) {
        if (!isPause && int(EnemyCollection::Instance()->EnemyList().size()) < maxEnemyCount)
            SpawnEnemy();
        co_await engine::Seconds(std::max(HuntSettings().SpawnRate, 0.1f));
    }
}

void EnemySpawner::OnEnemyCountChanged() {
    if (!isPause && int(EnemyCollection::Instance()->EnemyList().size()) < minimumEnemyCount)
        SpawnEnemy();
}

void EnemySpawner::SpawnEnemy() {
    if (spawnAreas.empty())
        return;
    const auto& area =
        consecutiveSpawnAreas ? spawnAreas[currentSpawnIndex++ % spawnAreas.size()] : Random::Shared().Pick(spawnAreas);
    const glm::vec3 place = area->GetRandomPointInArea(1);
    auto* enemy = EnemyCollection::Instance()->GetEnemy();
    if (!enemy)
        return;
    enemy->RootTransform().SetPosition(place);
    if (targetArea)
        enemy->RootTransform().SetRotation(QuaternionHelper::GetRotate(place, targetArea->GetRandomPointInArea(1)));
}

} // namespace games::hunt
