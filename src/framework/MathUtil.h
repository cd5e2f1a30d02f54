#pragma once

#include <algorithm>
#include <cstdint>

namespace framework {

class MathUtil {
public:
    /// When the limits are crossed, the upper one holds.
    static std::int32_t Clamp(std::int32_t value, std::int32_t min, std::int32_t max) {
        return std::min(std::max(value, min), max);
    }
    static float Clamp(float value, float min, float max) { return std::min(std::max(value, min), max); }
};

} // namespace framework
