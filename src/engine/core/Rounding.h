#pragma once

#include <cmath>
#include <concepts>
#include <limits>

/// The three ways from a fraction to a whole number. Values out of range give the nearest limit, NaN gives 0.
namespace engine {

/// Towards zero.
template <std::integral Int = int>
Int Truncate(double value) {
    if (std::isnan(value))
        return 0;
    // The upper limit itself may round up on its way to double, so the comparison keeps it out.
    if (value >= double(std::numeric_limits<Int>::max()))
        return std::numeric_limits<Int>::max();
    if (value <= double(std::numeric_limits<Int>::min()))
        return std::numeric_limits<Int>::min();
    return Int(value);
}

/// To the nearest, halves to the even neighbour: 0.5 gives 0, 1.5 gives 2.
template <std::integral Int = int>
Int RoundHalfEven(double value) {
    return Truncate<Int>(std::nearbyint(value));
}

/// To the nearest, halves away from zero: 0.5 gives 1, -0.5 gives -1.
template <std::integral Int = int>
Int RoundHalfAway(double value) {
    return Truncate<Int>(std::round(value));
}

} // namespace engine
