#pragma once

#include "engine/core/Clock.h"
#include "engine/core/Maths.h"

namespace engine {

/// Returns the fraction of the remaining distance to cover in `seconds`, if `eachFrame` is the fraction for 1/60 s.
inline float SmoothingFactor(float eachFrame, float seconds) {
    return 1 - std::pow(1 - Clamp01(eachFrame), Clock::Frames(seconds));
}

} // namespace engine
