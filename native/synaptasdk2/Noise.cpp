#include "Noise.h"

#include <cmath>

namespace synaptasdk2 {

uint64_t Hash(uint64_t key, uint64_t position) {
    uint64_t mixed = key * 0x9E3779B97F4A7C15 + position * 0xD1B54A32D192ED03 + 0x632BE59BD9B4E019;
    mixed = (mixed ^ (mixed >> 30)) * 0xBF58476D1CE4E5B9;
    mixed = (mixed ^ (mixed >> 27)) * 0x94D049BB133111EB;
    return mixed ^ (mixed >> 31);
}

double WhiteNoise(uint64_t key, uint64_t position) {
    return double(Hash(key, position) >> 11) * 0x1p-52 - 1;
}

double SmoothNoise(uint64_t key, double position) {
    double whole = std::floor(position);
    double fraction = position - whole;
    auto from = uint64_t(int64_t(whole));
    double blend = fraction * fraction * (3 - 2 * fraction);
    return WhiteNoise(key, from) * (1 - blend) + WhiteNoise(key, from + 1) * blend;
}

double PinkNoise(uint64_t key, double seconds) {
    constexpr int octaves = 7;
    constexpr double scale = 0.76;
    double sum = 0;
    for (int octave = 0; octave < octaves; ++octave)
        sum += SmoothNoise(Hash(key, octave), seconds * (2 << octave));
    return sum * scale;
}

} // namespace synaptasdk2
