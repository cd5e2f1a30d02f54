#include "Mood.h"

#include "Noise.h"

#include <algorithm>
#include <cmath>

namespace synaptasdk2 {

static double Seconds(int64_t time) {
    return double(time) * 1e-9;
}

void Mood::SetEffort(double value, int64_t now) {
    isSteady = false;
    calmAtEffortStart = CalmWithoutDriftAt(now);
    effort = value;
    since = now;
}

double Mood::CalmWithoutDriftAt(int64_t time) const {
    constexpr double timeConstant = 2.5; // seconds
    double goal = 0.5 + 0.5 * effort;
    double passed = std::max(0.0, Seconds(time - since));
    return goal + (calmAtEffortStart - goal) * std::exp(-passed / timeConstant);
}

/// Returns how calm the user is, 0..1. The drift is strongest halfway between calm and tense.
double Mood::CalmWithDriftAt(int64_t time, uint64_t seed) const {
    constexpr uint64_t noiseId = 50;
    double settled = CalmWithoutDriftAt(time);
    if (isSteady)
        return settled;
    double driftRange = std::min(settled, 1 - settled) + 0.1;
    double drift = 0.5 * SmoothNoise(Hash(seed, noiseId), Seconds(time) / 6) +
                   0.2 * SmoothNoise(Hash(seed, noiseId + 1), Seconds(time) / 2);
    return std::clamp(settled + driftRange * drift, 0.0, 1.0);
}

Levels Mood::HeadbandLevelsAt(int64_t time, uint64_t seed) const {
    double value = CalmWithDriftAt(time, seed);
    return {0.1 + 0.8 * value, 0.5 * (1 - value), 0.03};
}

Levels Mood::BodySensorLevelsAt(int64_t time, uint64_t seed) const {
    double value = CalmWithDriftAt(time, seed);
    return {value, 0.2, 0.6 - 0.5 * value};
}

} // namespace synaptasdk2
