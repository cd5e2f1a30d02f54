#include "LevelTracker.h"

#include <algorithm>
#include <cmath>

namespace lorvex {

namespace {

constexpr double lowest = -7.5;
constexpr double step = 0.3;

double LevelAt(int i) {
    return lowest + step * i;
}

} // namespace

void LevelTracker::Forget() {
    belief.fill(1.0 / levels);
}

void LevelTracker::Add(double power, const Habits& habits) {
    double measured = std::clamp(power, std::exp(LevelAt(0)), std::exp(LevelAt(levels - 1)));
    double measuredLevel = std::log(measured);
    static const double ratio = std::exp(-step);
    double relativePower = measured / std::exp(lowest);
    double jump = habits.jump / levels;
    double sum = 0;
    double below = belief[0];
    for (int i = 0; i < levels; i++) {
        double here = belief[i];
        double above = belief[std::min(i + 1, levels - 1)];
        double expected = here + habits.wander * (below + above - 2 * here);
        expected = expected * (1 - habits.jump) + jump;
        // Bayes' theorem: multiply `expected`, the probability of this level, by the likelihood of the measured power.
        // The power has an exponential distribution with the mean exp(LevelAt(i)). The likelihood is weighted, and
        // scaled so that its maximum is 1.
        belief[i] = expected * std::exp(-habits.weight * (LevelAt(i) - measuredLevel + relativePower - 1));
        sum += belief[i];
        relativePower *= ratio;
        below = here;
    }
    double share = 1 / sum;
    for (double& each : belief)
        each *= share;
}

double LevelTracker::Level() const {
    double mean = 0;
#pragma omp simd reduction(+ : mean)
    for (int i = 0; i < levels; i++)
        mean += belief[i] * i;
    return lowest + step * mean;
}

} // namespace lorvex
