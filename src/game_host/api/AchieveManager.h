#pragma once

#include "engine/core/Event.h"
#include "records/AchieveState.h"

#include <memory>
#include <vector>

namespace game_host {

/// Adds a game's points to the progress of its achievements. An achievement's id determines which kind of points it
/// counts. Functions that add or set points also raise an event, even if no achievement counts these points. Outside a
/// game, these functions do nothing.
class AchieveManager {
public:
    using List = std::shared_ptr<std::vector<records::AchieveState>>;

    engine::Event<int> OnPointsAdded;
    engine::Event<int> OnPositivePointsAdded;
    engine::Event<int> OnNegativePointsAdded;
    engine::Event<int, int> OnCustomPointsAdded;
    engine::Event<int, int> OnCustomTriggerPointsSet;

    void AddPoints(int points); ///< the points count towards achievements with ids 100 to 299
    void AddPositivePoints(int points); ///< for successes; the points count towards achievements with ids 300 to 499
    void AddNegativePoints(int points); ///< for failures; the points count towards achievements with ids 500 to 699
    /// Adds points of a game-specific kind, such as one point for each avoided obstacle. `customI` (0 to 9) selects the
    /// kind. Points of kind 0 count towards achievements with ids 1000 to 1099 and 2000 to 2099, points of kind 1
    /// towards achievements with ids 1100 to 1199 and 2100 to 2199, and so on.
    void AddCustomPoints(int points, int customI);
    /// Raises the progress of achievements to `points`, unless it is already higher. `customI` (0 to 9) selects the
    /// achievements: 0 selects ids 3000 to 3099, 1 selects ids 3100 to 3199, and so on.
    void SetCustomTriggerPoints(int points, int customI);

    /// Starts counting points, and adds them to the progress of the achievements in `achieveList`. Shares this list
    /// instead of copying it, because stored progress may be loaded into it later.
    void Init(List achieveList);
    /// Stops counting points, and returns the achievements. They are moved out of the list that was passed to Init().
    std::vector<records::AchieveState> Deinit();

private:
    void AddProgress(int points, int beginId, int endId);

    List achieves; ///< null outside a game
};

} // namespace game_host
