#pragma once

#include <algorithm>

namespace lorvex {

/// Compensates for a baseline that was calibrated in an unusually good moment: raises the change while it stays
/// slightly below zero. The compensation is limited, so that a real decline still shows.
class BaselineCompensation {
public:
    /// `change` is the difference from the baseline; higher is better. Returns the compensated change.
    double Add(double change, double seconds) {
        constexpr double most = 0.15, pace = 20; // `pace` in seconds
        recent += (change + given - recent) * seconds / pace;
        given = std::min(most, given + std::max(0.0, -recent) * seconds / pace);
        return change + given;
    }

private:
    double recent = 0;
    double given = 0;
};

} // namespace lorvex
