#pragma once

#include "engine/core/Event.h"
#include "records/AchieveState.h"

#include <memory>
#include <vector>

namespace game_host {

/// Turns what a game reports into progress of its achievements: an achievement's id tells which reports it follows. A
/// report is told on, whether an achievement took it or not. Does nothing outside a game.
class AchieveManager {
public:
    using List = std::shared_ptr<std::vector<records::AchieveState>>;

    engine::Event<int> OnPointsAdded;
    engine::Event<int> OnPositivePointsAdded;
    engine::Event<int> OnNegativePointsAdded;
    engine::Event<int, int> OnCustomPointsAdded;
    engine::Event<int, int> OnCustomTriggerPointsSet;

    void AddPoints(int points); ///< ids 100 to 299
    void AddPositivePoints(int points); ///< something went well: 300 to 499
    void AddNegativePoints(int points); ///< or badly: 500 to 699
    /// A counter of the game's own, 0 to 9: ids from 1000 and 2000 on, a hundred for each.
    void AddCustomPoints(int points, int customI);
    /// A level that was reached, likewise: ids from 3000 on.
    void SetCustomTriggerPoints(int points, int customI);

    /// The list itself, not a copy: its content may still be replaced by what was stored.
    void Init(List achieveList);
    /// What came together; empty afterwards, for everybody.
    std::vector<records::AchieveState> Deinit();

private:
    void AddProgress(int points, int beginId, int endId);

    List achieves; ///< none outside a game
};

} // namespace game_host
