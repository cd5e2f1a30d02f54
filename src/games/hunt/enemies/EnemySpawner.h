#pragma once

#include "game_host/screen/GameEntryPoint.h"
#include "games/hunt/enemies/CubeArea.h"
#include "games/hunt/enemies/EnemyCollection.h"

#include <limits>

namespace games::hunt {

/// Spawns dragons at regular intervals, except during pauses.
class EnemySpawner : public game_host::GameController {
public:
    /// Minimum number of dragons. If there are fewer, new ones appear at once, even if maxEnemyCount is lower.
    int minimumEnemyCount = 0;
    int maxEnemyCount = std::numeric_limits<int>::max();
    bool consecutiveSpawnAreas = true; ///< true: uses the areas in turn; false: picks random ones
    std::vector<engine::Ref<CubeArea>> spawnAreas;
    engine::Ref<CubeArea> targetArea; ///< area that new dragons face

    void StartSpawn();
    void StopSpawn() { routine.Stop(); }
    void SpawnEnemy();

protected:
    void Init() override;
    void DeInit() override;

private:
    engine::Routine SpawnEnemyRoutine();
    void OnEnemyCountChanged();
    void OnPause(bool paused) { isPause = paused; }

    engine::RoutineHandle routine;
    size_t currentSpawnIndex = 0;
    bool isPause = false;

    BOOST_DESCRIBE_CLASS(EnemySpawner, (EntryGameControllerBase),
                         (minimumEnemyCount, maxEnemyCount, consecutiveSpawnAreas, spawnAreas, targetArea), (), ())
};

} // namespace games::hunt
