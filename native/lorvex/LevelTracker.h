#pragma once

#include <array>

namespace lorvex {

/// Estimates the level of a fluctuating signal, such as a brain rhythm. The level is the signal's mean power. The
/// estimate is steady while the level is constant, but follows real changes quickly. It comes from a Bayesian filter,
/// which stores the probability of each possible level.
class LevelTracker {
public:
    /// Parameters of the filter.
    struct Habits {
        double weight = 0; ///< influence of one measurement on the estimate
        /// Probability that the level rises slightly between two measurements. A slight fall is equally probable.
        double wander = 0;
        double jump = 0; ///< probability that the level changes to any other value between two measurements
    };

    LevelTracker() { Forget(); }
    void Forget();

    /// Updates the estimate. `power` is the measured power, divided by the power at the baseline.
    void Add(double power, const Habits& habits);

    /// Returns the natural logarithm of the ratio between the estimated level and the baseline.
    double Level() const;

private:
    static constexpr int levels = 48;
    std::array<double, levels> belief;
};

} // namespace lorvex
