#pragma once

#include <cstdint>

namespace synaptasdk2 {

/// Returns a pseudo-random number that depends only on the key and position.
uint64_t Hash(uint64_t key, uint64_t position);

/// Returns a uniformly distributed value in -1..1.
double WhiteNoise(uint64_t key, uint64_t position);

/// Returns a value in -1..1. Interpolates between random values at integer positions.
double SmoothNoise(uint64_t key, double position);

/// Returns noise with equal power in each octave from 1 Hz up. Its RMS is about 1.
double PinkNoise(uint64_t key, double seconds);

} // namespace synaptasdk2
