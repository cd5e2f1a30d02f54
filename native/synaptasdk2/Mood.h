#pragma once

#include "Person.h"

namespace synaptasdk2 {

/// Simulates how relaxed or tense a user is. This state stays halfway between both until the first SetEffort(). Then it
/// drifts randomly, and responds to SetEffort() over several seconds. Times are in nanoseconds of the simulation's
/// clock.
class Mood {
public:
    /// Sets the user's effort: 1 to relax, -1 to become tense, 0 for neither.
    void SetEffort(double value, int64_t now);

    Levels HeadbandLevelsAt(int64_t time, uint64_t seed) const;
    Levels BodySensorLevelsAt(int64_t time, uint64_t seed) const;

private:
    double CalmWithoutDriftAt(int64_t time) const;
    double CalmWithDriftAt(int64_t time, uint64_t seed) const;

    bool isSteady = true;
    double effort = 0;
    double calmAtEffortStart = 0.5; ///< how calm the user was at the time `since`, 0..1
    int64_t since = 0;
};

} // namespace synaptasdk2
