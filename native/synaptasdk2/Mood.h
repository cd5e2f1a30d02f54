#pragma once

#include "Person.h"

namespace synaptasdk2 {

/// The mood of a user who is simulated live. It drifts by itself, and takes seconds to follow an effort to grow calmer
/// or more tense. Times are those of the simulation.
class Mood {
public:
    /// 1 to grow calmer, -1 to grow more tense, 0 for no effort.
    void SetEffort(double value, int64_t now);

    /// Return the levels that result from the mood, for headbands and for body sensors.
    Levels Brain(int64_t time, uint64_t seed) const;
    Levels Muscle(int64_t time, uint64_t seed) const;

private:
    double Settled(int64_t time) const;
    double Calm(int64_t time, uint64_t seed) const;

    double effort = 0;
    double calm = 0.5; ///< at the time `since`, 0..1
    int64_t since = 0;
};

} // namespace synaptasdk2
