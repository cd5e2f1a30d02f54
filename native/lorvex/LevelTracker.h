#pragma once

#include <array>

namespace lorvex {

/// Estimates the level of a fluctuating signal, such as a brain rhythm. The level is the signal's mean power. The
/// estimate is steady while the level is constant, but follows real changes quickly. It comes from a Bayesian filter,
/// which stores the probability of each possible level.
class LevelTracker {
public:
    struct Parameters {
        double weight = 0; ///< influence of one measurement on the estimate
        /// Probability that the level rises slightly between two measurements. A slight fall is equally probable.
        double driftProbability = 0;
        double jumpProbability = 0; ///< for any other level, between two measurements
    };

    LevelTracker() { Reset(); }
    void Reset();

    /// Updates the estimate. `power` is the measured power, divided by the power at the baseline.
    void Add(double power, const Parameters& parameters);

    /// Returns the natural logarithm of the ratio between the estimated level and the baseline.
    double Level() const;

private:
    static constexpr int levelCount = 48;
    std::array<double, levelCount> levelProbabilities;
};

} // namespace lorvex
