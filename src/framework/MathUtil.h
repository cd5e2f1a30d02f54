#pragma once

#include <algorithm>
#include <cstdint>

namespace framework {

class MathUtil {
public:
    /// Limits the value to a range. Returns `max` if `min` is greater than `max`.
    static int32_t Clamp(int32_t value, int32_t min, int32_t max) { return std::min(std::max(value, min), max); }
    static float Clamp(float value, float min, float max) { return std::min(std::max(value, min), max); }
};

} // namespace framework
