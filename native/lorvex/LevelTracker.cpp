#include "LevelTracker.h"

#include <algorithm>
#include <cmath>

namespace lorvex {

namespace {

constexpr double minLevel = -7.5;
constexpr double levelStep = 0.3;

double LevelAt(int i) {
    return minLevel + levelStep * i;
}

} // namespace

void LevelTracker::Reset() {
    levelProbabilities.fill(1.0 / levelCount);
}

void LevelTracker::Add(double power, const Parameters& parameters) {
    double measured = std::clamp(power, std::exp(LevelAt(0)), std::exp(LevelAt(levelCount - 1)));
    double measuredLevel = std::log(measured);
    static const double ratio = std::exp(-levelStep);
    double relativePower = measured / std::exp(minLevel);
    double jump = parameters.jumpProbability / levelCount;
    double sum = 0;
    double below = levelProbabilities[0];
    for (int i = 0; i < levelCount; i++) {
        double here = levelProbabilities[i];
        double above = levelProbabilities[std::min(i + 1, levelCount - 1)];
        double expected = here + parameters.driftProbability * (below + above - 2 * here);
        expected = expected * (1 - parameters.jumpProbability) + jump;
        // Bayes' theorem: multiply `expected`, the probability of this level, by the likelihood of the measured power.
        // The power has an exponential distribution with the mean exp(LevelAt(i)). The likelihood is weighted, and
        // scaled so that its maximum is 1.
        levelProbabilities[i] =
            expected * std::exp(-parameters.weight * (LevelAt(i) - measuredLevel + relativePower - 1));
        sum += levelProbabilities[i];
        relativePower *= ratio;
        below = here;
    }
    double share = 1 / sum;
    for (double& each : levelProbabilities)
        each *= share;
}

double LevelTracker::Level() const {
    double mean = 0;
#pragma omp simd reduction(+ : mean)
    for (int i = 0; i < levelCount; i++)
        mean += levelProbabilities[i] * i;
    return minLevel + levelStep * mean;
}

} // namespace lorvex
