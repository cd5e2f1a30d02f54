#include "games/defense/spawn/SpawnerList.h"

#include "engine/core/Log.h"
#include "engine/core/Random.h"

namespace games::defense {

void SpawnerList::OnEnabled() {
    if (auto* timer = Get<Timer>())
        timer->OnTimerEnd.AddUnique({this, &SpawnerList::InstantiatePrefab});
    else
        engine::Log::Error("Timer not found please add timer");
}

void SpawnerList::OnDisabled() {
    if (auto* timer = Get<Timer>())
        timer->OnTimerEnd.Remove({this, &SpawnerList::InstantiatePrefab});
}

void SpawnerList::InstantiatePrefab() {
    auto& group = engine::World::Get().Instantiate(*enemyGroupPrefab, GetTransform().Position(),
                                                   enemyGroupPrefab->transform.LocalRotation(), spawnContainer);
    group.SetName("Enemy " + std::to_string(counter++));
    const int maxEnemies = std::max(levelStateSystem->CurrentState().enemiesNumber, 1);
    group.Get<EnemyGroup>()->SetEnemies(engine::Random::Shared().Range(1, maxEnemies + 1));
    if (auto* move = group.Get<Move>())
        move->SetSpeed(Config().EnemyMoveSpeed);
    OnPrefabInstantiate(&group);
}

} // namespace games::defense
