#pragma once

#include <cstdint>

namespace synaptasdk2 {

/// Returns a pseudo-random number that depends only on the key and position.
uint64_t Hash(uint64_t key, uint64_t position);

/// Returns white noise, uniformly distributed in -1..1.
double White(uint64_t key, uint64_t position);

/// Returns smooth noise in -1..1, interpolated between random values at whole positions.
double Wander(uint64_t key, double position);

/// Returns pink noise: equal power in every octave from 1 Hz up, with an RMS of about 1.
double Pink(uint64_t key, double seconds);

} // namespace synaptasdk2
