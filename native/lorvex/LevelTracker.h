#pragma once

#include <array>

namespace lorvex {

/// Estimates the level of a fluctuating power, such as that of a brain rhythm. Uses a Bayesian filter over a grid of
/// levels, whose estimate is steady while the level is constant, but follows a real change quickly.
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

    /// Updates the estimate. `power` is a measured power, divided by the usual power.
    void Add(double power, const Habits& habits);

    /// Returns the natural logarithm of the level, which is 0 for the usual power.
    double Level() const;

private:
    static constexpr int levels = 48;
    std::array<double, levels> belief;
};

} // namespace lorvex
