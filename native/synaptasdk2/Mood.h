#pragma once

#include "Person.h"

namespace synaptasdk2 {

/// How somebody feels who is not told it, but makes an effort or none: left alone they drift, and it takes seconds to
/// grow calmer or more tense. Times are the simulation's.
class Mood {
public:
    /// 1 to grow calmer, -1 to grow more tense, 0 to let go.
    void SetEffort(double value, int64_t now);

    /// A calm person relaxes head and muscles; a tense one is busy.
    Levels Brain(int64_t time, uint64_t seed) const;
    Levels Muscle(int64_t time, uint64_t seed) const;

private:
    double Settled(int64_t time) const;
    double Calm(int64_t time, uint64_t seed) const;

    double effort = 0;
    double calm = 0.5; ///< when the effort began, 0..1
    int64_t since = 0;
};

} // namespace synaptasdk2
