#pragma once

#include "records/FrameDesc.h"
#include "records/GameInfo.h"

#include <vector>

namespace training {

/// Adapts the duration of the stages to a game and a difficulty. A stage is a list of phases, each of which has its own
/// target frame (the range that the player's value must reach). The game's multipliers scale the duration and the
/// transition time of all phases. `difficultyMultiplier` also scales the duration of phases that are at least as hard
/// as the average phase. Multipliers that are NaN, 0 or negative are ignored.
std::vector<records::FrameStage> GetFrameStages(std::vector<records::FrameStage> stages, const records::GameDesc& game,
                                                double difficultyMultiplier);

} // namespace training
