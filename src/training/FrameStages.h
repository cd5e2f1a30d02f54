#pragma once

#include "records/FrameDesc.h"
#include "records/GameInfo.h"

#include <vector>

namespace training {

/// Scales the programme's hold and transition times for this game, and the hold times of its harder phases for the
/// difficulty. Multipliers of 0 or less change nothing.
std::vector<records::FrameStage> GetFrameStages(std::vector<records::FrameStage> stages, const records::GameDesc& game,
                                                double difficultyMultiplier);

} // namespace training
