#pragma once

#include <array>

namespace lorvex {

/// Follows the level of a power that fluctuates by nature, as a rhythm of the brain does: it weighs how likely each
/// level explains what was measured, so it stays calm while the level holds and moves at once when it changes.
class LevelTracker {
public:
    /// How much one measurement counts, and how freely the level may wander or jump between two.
    struct Habits {
        double weight = 0;
        double wander = 0;
        double jump = 0;
    };

    LevelTracker() { Forget(); }
    void Forget();

    /// `power` relative to its usual one.
    void Add(double power, const Habits& habits);

    /// Natural logarithm of the level, 0 for the usual one.
    double Level() const;

private:
    static constexpr int levels = 48;
    std::array<double, levels> belief;
};

} // namespace lorvex
