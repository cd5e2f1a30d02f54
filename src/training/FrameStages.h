#pragma once

#include "records/FrameDesc.h"
#include "records/GameInfo.h"

#include <vector>

namespace training {

/// Adapts the stages of the target frame to a game and a difficulty: scales the duration and transition time of all
/// phases for the game, and the duration of the harder phases for the difficulty. Ignores multipliers of 0 or less.
std::vector<records::FrameStage> GetFrameStages(std::vector<records::FrameStage> stages, const records::GameDesc& game,
                                                double difficultyMultiplier);

} // namespace training
