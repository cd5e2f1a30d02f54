#pragma once

#include "engine/core/Clock.h"
#include "engine/core/Maths.h"

namespace engine {

/// What comes a part of its way nearer in each frame: the part that it comes in these seconds.
inline float PartOfWay(float eachFrame, float seconds) {
    return 1 - std::pow(1 - Clamp01(eachFrame), Clock::Frames(seconds));
}

} // namespace engine
