#pragma once

#include "engine/core/Event.h"
#include "records/AchieveState.h"

#include <memory>
#include <vector>

namespace game_host {

/// Adds the points of a game to the progress of its achievements. The id of an achievement determines which kind of
/// points it counts. Functions that add or set points also raise an event, even if no achievement counts these points.
/// Outside a game, they do nothing.
class AchieveManager {
public:
    using List = std::shared_ptr<std::vector<records::AchieveState>>;

    engine::Event<int> OnPointsAdded;
    engine::Event<int> OnPositivePointsAdded;
    engine::Event<int> OnNegativePointsAdded;
    engine::Event<int, int> OnCustomPointsAdded;
    engine::Event<int, int> OnCustomTriggerPointsSet;

    void AddPoints(int points); ///< counts for achievements with ids 100 to 299
    void AddPositivePoints(int points); ///< call this for successes; counts for achievements with ids 300 to 499
    void AddNegativePoints(int points); ///< call this for failures; counts for achievements with ids 500 to 699
    /// Adds points to one of the game's own counters. `customI` is 0 to 9. Counter 0 changes achievements with ids 1000
    /// to 1099 and 2000 to 2099, counter 1 those with ids 1100 to 1199 and 2100 to 2199, and so on.
    void AddCustomPoints(int points, int customI);
    /// Sets the progress of achievements to `points` instead of adding to it. Counter 0 changes achievements with ids
    /// 3000 to 3099, counter 1 those with ids 3100 to 3199, and so on.
    void SetCustomTriggerPoints(int points, int customI);

    /// Starts counting points, and adds them to the progress of the achievements in `achieveList`. Shares this list
    /// instead of copying it, because stored progress may be loaded into it later.
    void Init(List achieveList);
    /// Stops counting. Returns the achievements with their progress, and empties the shared list.
    std::vector<records::AchieveState> Deinit();

private:
    void AddProgress(int points, int beginId, int endId);

    List achieves; ///< null outside a game
};

} // namespace game_host
