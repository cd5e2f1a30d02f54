#pragma once

#include <algorithm>

namespace lorvex {

/// Compensates for a calibration during which the user was unusually relaxed or focused. Otherwise, the results would
/// always be slightly below the baseline. The correction grows slowly and is limited, so that a real decline is still
/// visible.
class CalibrationBiasCompensation {
public:
    /// Returns `change` plus the current correction. `change` is the user's relaxation or attention, relative to the
    /// baseline. `seconds` is the time since the last call.
    double Apply(double change, double seconds) {
        constexpr double maxCorrection = 0.15, timeConstant = 20; // the time constant is in seconds
        averageChange += (change + correction - averageChange) * seconds / timeConstant;
        correction = std::min(maxCorrection, correction + std::max(0.0, -averageChange) * seconds / timeConstant);
        return change + correction;
    }

private:
    double averageChange = 0;
    double correction = 0;
};

} // namespace lorvex
