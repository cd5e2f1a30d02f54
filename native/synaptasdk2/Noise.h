#pragma once

#include <cstdint>

namespace synaptasdk2 {

/// Randomness without memory: the same key and position always give the same number.
uint64_t Hash(uint64_t key, uint64_t position);

/// Evenly spread over -1..1.
double White(uint64_t key, uint64_t position);

/// Wanders smoothly within -1..1, with a new direction at each whole position.
double Wander(uint64_t key, double position);

/// Equal power in every octave from 1 Hz up, about 1 rms.
double Pink(uint64_t key, double seconds);

} // namespace synaptasdk2
