#pragma once

#include <glm/vec3.hpp>

#include <cstdint>
#include <random>
#include <span>
#include <utility>
#include <vector>

namespace engine {

/// Random numbers. The same seed gives the same sequence on every machine. Not thread-safe.
class Random {
public:
    /// Starts from an unpredictable seed.
    Random();
    explicit Random(uint64_t seed);

    /// Returns the calling thread's generator, for code that needs no seed of its own. Tests may seed it.
    static Random& Shared();
    void Seed(uint64_t seed);

    /// Returns a random integer from `min` to `limit` - 1, or `min` if `limit` isn't greater.
    int Range(int min, int limit);
    /// Returns a number from `min` to `max`, inclusive.
    float Range(float min, float max);
    /// Returns a number from 0 up to, but not including, 1.
    double NextDouble();
    /// Returns a number from 0 to 1, inclusive.
    float Value() { return Range(0.0f, 1.0f); }
    /// Returns a point inside the sphere of radius 1, uniformly distributed.
    glm::vec3 InsideUnitSphere();
    /// Returns a random element of a non-empty list.
    template <class List>
    auto& Pick(List& list) {
        return list[size_t(Range(0, int(list.size())))];
    }
    /// Puts the elements into a random order. Every order is equally likely.
    template <class T>
    void Shuffle(std::vector<T>& list) {
        for (size_t left = list.size(); left > 1; --left)
            std::swap(list[left - 1], list[size_t(Range(0, int(left)))]);
    }

private:
    std::mt19937_64 generator;
};

/// Fills `bytes` from the system's secure random source, for keys, identifiers and tokens.
void FillWithSecureRandom(std::span<uint8_t> bytes);

} // namespace engine
