#pragma once

#include <algorithm>

namespace lorvex {

/// Compensates for a calibration during which the user was unusually relaxed or focused. Otherwise, the results would
/// always be slightly below the baseline. The correction grows slowly and is limited, so that a real decline is still
/// visible.
class BaselineCompensation {
public:
    /// Returns `change` plus the current correction. `change` is the user's relaxation or attention, relative to the
    /// baseline. `seconds` is the time since the last call.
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
