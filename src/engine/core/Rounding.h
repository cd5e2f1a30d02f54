#pragma once

#include <cmath>
#include <concepts>
#include <limits>

/// Conversions from floating point to integers. Out-of-range values are clamped, and NaN becomes 0.
namespace engine {

/// Rounds towards zero.
template <std::integral Int = int>
Int Truncate(double value) {
    if (std::isnan(value))
        return 0;
    // Compare with >=, because converting the upper limit to double may round it up.
    if (value >= double(std::numeric_limits<Int>::max()))
        return std::numeric_limits<Int>::max();
    if (value <= double(std::numeric_limits<Int>::min()))
        return std::numeric_limits<Int>::min();
    return Int(value);
}

/// Rounds to the nearest integer, halves to the even one: 0.5 gives 0, 1.5 gives 2.
template <std::integral Int = int>
Int RoundHalfEven(double value) {
    return Truncate<Int>(std::nearbyint(value));
}

/// Rounds to the nearest integer, halves away from zero: 0.5 gives 1, -0.5 gives -1.
template <std::integral Int = int>
Int RoundHalfAway(double value) {
    return Truncate<Int>(std::round(value));
}

} // namespace engine
