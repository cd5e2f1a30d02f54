#pragma once

#include "Person.h"

namespace synaptasdk2 {

/// Simulates a user's mood, which drifts randomly, and takes seconds to follow the user's effort to relax or to become
/// tense. Times are nanoseconds of the simulation's clock.
class Mood {
public:
    /// Sets the user's effort: 1 to relax, -1 to become tense, 0 for no effort.
    void SetEffort(double value, int64_t now);

    /// Return the user's activity that results from the mood: Brain() for headbands, Muscle() for body sensors.
    Levels Brain(int64_t time, uint64_t seed) const;
    Levels Muscle(int64_t time, uint64_t seed) const;

private:
    double Settled(int64_t time) const;
    double Calm(int64_t time, uint64_t seed) const;

    double effort = 0;
    double calm = 0.5; ///< how calm the user was at the time `since`, 0..1
    int64_t since = 0;
};

} // namespace synaptasdk2
