#pragma once

#include "engine/core/Clock.h"
#include "engine/core/Maths.h"

namespace engine {

/// Makes smooth movements independent of the frame rate. Returns the fraction of the remaining distance that a value
/// must move towards its target in `seconds`. `eachFrame` is this fraction for a frame of 1/60 s.
inline float SmoothingFactor(float eachFrame, float seconds) {
    return 1 - std::pow(1 - Clamp01(eachFrame), Clock::Frames(seconds));
}

} // namespace engine
