#pragma once

#include "records/FrameDesc.h"
#include "records/GameInfo.h"

#include <vector>

namespace training {

/// The programme as this game and difficulty want it: other glide and hold times, and longer holds for the harder
/// phases. Multipliers that are not above 0 change nothing.
std::vector<records::FrameStage> GetFrameStages(std::vector<records::FrameStage> stages, const records::GameDesc& game,
                                                double difficultyMultiplier);

} // namespace training
