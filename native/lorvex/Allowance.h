#pragma once

#include <algorithm>

namespace lorvex {

/// A calibration may meet somebody in a good moment, and just keeping still falls short of it from then on. Whoever
/// stays a little below their rest is given what is missing, up to a limit: real slackness remains what it is.
class Allowance {
public:
    /// `change` is how far they are from their rest, upwards being better. Returns it with what they are given.
    double Add(double change, double seconds) {
        constexpr double most = 0.15, pace = 20; // seconds
        recent += (change + given - recent) * seconds / pace;
        given = std::min(most, given + std::max(0.0, -recent) * seconds / pace);
        return change + given;
    }

private:
    double recent = 0;
    double given = 0;
};

} // namespace lorvex
