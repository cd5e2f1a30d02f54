#pragma once

#include "games/defense/field/IInstantiateEntity.h"
#include "games/defense/spawn/ChangeLevelStateSystem.h"
#include "games/defense/spawn/Timer.h"

namespace games::defense {

/// Creates a group of enemies whenever the timer on its object ends. The groups can be larger at higher levels of the
/// game.
class SpawnerList : public DefenseComponent, public IInstantiateEntity {
public:
    engine::Ref<engine::Object> spawnContainer; ///< parent of the enemy groups
    engine::Ref<engine::Object> enemyGroupPrefab;
    engine::Ref<ChangeLevelStateSystem> levelStateSystem;

    void InstantiatePrefab();

    void OnEnabled() override;
    void OnDisabled() override;

private:
    int counter = 0; ///< number of groups created so far

    BOOST_DESCRIBE_CLASS(SpawnerList, (DefenseComponent), (spawnContainer, enemyGroupPrefab, levelStateSystem), (), ())
};

} // namespace games::defense
