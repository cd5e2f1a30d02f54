#pragma once

#include "engine/core/Clock.h"
#include "engine/core/Maths.h"

namespace engine {

/// Smoothing factor for `seconds`. `eachFrame` is the fraction of the remaining distance that is covered in 1/60 s.
inline float SmoothingFactor(float eachFrame, float seconds) {
    return 1 - std::pow(1 - Clamp01(eachFrame), Clock::Frames(seconds));
}

} // namespace engine
