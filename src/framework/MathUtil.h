#pragma once

#include <algorithm>
#include <cstdint>

namespace framework {

class MathUtil {
public:
    /// Returns `max` if `min` is greater.
    static int32_t Clamp(int32_t value, int32_t min, int32_t max) { return std::min(std::max(value, min), max); }
    static float Clamp(float value, float min, float max) { return std::min(std::max(value, min), max); }
};

} // namespace framework
