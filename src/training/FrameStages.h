#pragma once

#include "records/FrameDesc.h"
#include "records/GameInfo.h"

#include <vector>

namespace training {

/// Adapts the stages of the target frame to a game and a difficulty. The game's multipliers scale the duration and the
/// transition time of all phases. `difficultyMultiplier` scales the duration of the harder phases. Multipliers of 0 or
/// less are ignored.
std::vector<records::FrameStage> GetFrameStages(std::vector<records::FrameStage> stages, const records::GameDesc& game,
                                                double difficultyMultiplier);

} // namespace training
