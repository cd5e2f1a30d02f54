#pragma once

#include "engine/core/Event.h"
#include "records/AchieveState.h"

#include <memory>
#include <vector>

namespace game_host {

/// Turns points that a game reports into progress of its achievements. The id of an achievement determines which points
/// count for it. Each report also raises an event, even if no achievement counts it. Does nothing outside a game.
class AchieveManager {
public:
    using List = std::shared_ptr<std::vector<records::AchieveState>>;

    engine::Event<int> OnPointsAdded;
    engine::Event<int> OnPositivePointsAdded;
    engine::Event<int> OnNegativePointsAdded;
    engine::Event<int, int> OnCustomPointsAdded;
    engine::Event<int, int> OnCustomTriggerPointsSet;

    void AddPoints(int points); ///< for achievements 100 to 299
    void AddPositivePoints(int points); ///< for successes; achievements 300 to 499
    void AddNegativePoints(int points); ///< for failures; achievements 500 to 699
    /// Adds points to the game's own counter `customI`, 0 to 9. Each counter has a hundred achievements from 1000 on,
    /// and another hundred from 2000 on.
    void AddCustomPoints(int points, int customI);
    /// Sets the progress of the achievements of counter `customI` instead of adding to it. Each counter has a hundred
    /// of them from 3000 on.
    void SetCustomTriggerPoints(int points, int customI);

    /// Shares the list instead of copying it, because stored progress may be loaded into it later.
    void Init(List achieveList);
    /// Returns the achievements with their progress, and empties the shared list.
    std::vector<records::AchieveState> Deinit();

private:
    void AddProgress(int points, int beginId, int endId);

    List achieves; ///< null outside a game
};

} // namespace game_host
