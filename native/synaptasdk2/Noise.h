#pragma once

#include <cstdint>

namespace synaptasdk2 {

/// Returns a pseudo-random number that depends only on the key and position.
uint64_t Hash(uint64_t key, uint64_t position);

/// Returns a sample of white noise. Samples are uniformly distributed in -1..1.
double WhiteNoise(uint64_t key, uint64_t position);

/// Returns a sample of smooth noise in -1..1. Interpolates between random values at integer positions.
double SmoothNoise(uint64_t key, double position);

/// Returns a sample of pink noise, which has equal power in each octave from 1 Hz up. Its RMS is about 1.
double PinkNoise(uint64_t key, double seconds);

} // namespace synaptasdk2
