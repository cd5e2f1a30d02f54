#pragma once

#include <limits>

namespace framework {

/// Statistics of the values in a window. Without values, `max` is the lowest number and `min` the highest.
struct BufCalculated {
    double max = std::numeric_limits<double>::lowest();
    double min = std::numeric_limits<double>::max();
    double sum = 0;
    double avg = 0;
};

} // namespace framework
