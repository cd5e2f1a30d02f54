#pragma once

#include <array>

namespace lorvex {

/// Estimates the level of a fluctuating signal, such as a brain rhythm. The level is the signal's mean power. The
/// estimate is steady while the level is constant, but follows real changes quickly. It comes from a Bayesian filter
/// over a grid of possible levels.
class LevelTracker {
public:
    /// Filter parameters: the weight of one measurement, and the probabilities that the level changes between two
    /// measurements, either to a neighbouring grid level (`wander`) or to any other (`jump`).
    struct Habits {
        double weight = 0;
        double wander = 0;
        double jump = 0;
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
