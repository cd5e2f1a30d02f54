#pragma once

#include <algorithm>

namespace lorvex {

/// Corrects the results after a calibration at an unusually good moment. Otherwise the user would always score slightly
/// below the baseline. The correction grows slowly and is limited, so that a real decline is still visible.
class BaselineCompensation {
public:
    /// Returns the corrected difference from the baseline. `change` is the measured difference; a higher one is better.
    double Add(double change, double seconds) {
        constexpr double most = 0.15, pace = 20; // largest correction, and time constant in seconds
        recent += (change + given - recent) * seconds / pace;
        given = std::min(most, given + std::max(0.0, -recent) * seconds / pace);
        return change + given;
    }

private:
    double recent = 0;
    double given = 0;
};

} // namespace lorvex
