#pragma once

#include "engine/core/Event.h"
#include "records/AchieveState.h"

#include <memory>
#include <vector>

namespace game_host {

/// Adds the points that a game reports to the progress of its achievements. The id of an achievement determines which
/// points count for it. Each call also raises an event, even if no achievement uses the points. Does nothing outside a
/// game.
class AchieveManager {
public:
    using List = std::shared_ptr<std::vector<records::AchieveState>>;

    engine::Event<int> OnPointsAdded;
    engine::Event<int> OnPositivePointsAdded;
    engine::Event<int> OnNegativePointsAdded;
    engine::Event<int, int> OnCustomPointsAdded;
    engine::Event<int, int> OnCustomTriggerPointsSet;

    void AddPoints(int points); ///< changes achievements with ids 100 to 299
    void AddPositivePoints(int points); ///< for successes; changes achievements with ids 300 to 499
    void AddNegativePoints(int points); ///< for failures; changes achievements with ids 500 to 699
    /// Adds points to one of the game's own counters. `customI` is 0 to 9. Counter 0 changes achievements with ids 1000
    /// to 1099 and 2000 to 2099, counter 1 those with ids 1100 to 1199 and 2100 to 2199, and so on.
    void AddCustomPoints(int points, int customI);
    /// Sets the progress of achievements to `points` instead of adding to it. Counter 0 changes achievements with ids
    /// 3000 to 3099, counter 1 those with ids 3100 to 3199, and so on.
    void SetCustomTriggerPoints(int points, int customI);

    /// Starts to count progress in this list. Shares the list instead of copying it, because stored progress may be
    /// loaded into it later.
    void Init(List achieveList);
    /// Stops counting. Returns the achievements with their progress, and empties the shared list.
    std::vector<records::AchieveState> Deinit();

private:
    void AddProgress(int points, int beginId, int endId);

    List achieves; ///< null outside a game
};

} // namespace game_host
