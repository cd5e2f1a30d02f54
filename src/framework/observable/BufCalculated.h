#pragma once

#include <limits>

namespace framework {

/// Statistics of the values in a ring buffer. If the buffer is empty, `max` is the lowest possible number and `min` the
/// highest.
struct BufCalculated {
    double max = std::numeric_limits<double>::lowest();
    double min = std::numeric_limits<double>::max();
    double sum = 0;
    double avg = 0;
};

} // namespace framework
