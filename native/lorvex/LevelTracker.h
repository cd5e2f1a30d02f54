#pragma once

#include <array>

namespace lorvex {

/// Estimates the level of a power that fluctuates by nature, such as that of a brain rhythm. A Bayesian filter over a
/// grid of levels keeps the estimate calm while the level holds, and lets it follow a real change at once.
class LevelTracker {
public:
    /// Filter parameters: the weight of one measurement, and the probabilities that between two measurements the level
    /// moves to a neighbouring grid level or jumps to any other.
    struct Habits {
        double weight = 0;
        double wander = 0;
        double jump = 0;
    };

    LevelTracker() { Forget(); }
    void Forget();

    /// `power` is relative to the usual power.
    void Add(double power, const Habits& habits);

    /// Returns the natural logarithm of the level; 0 is the usual power.
    double Level() const;

private:
    static constexpr int levels = 48;
    std::array<double, levels> belief;
};

} // namespace lorvex
