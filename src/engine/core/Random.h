#pragma once

#include <glm/vec3.hpp>

#include <cstdint>
#include <random>
#include <span>
#include <utility>
#include <vector>

namespace engine {

/// Random numbers; the same seed gives the same draws on every machine. One object serves one thread.
class Random {
public:
    /// From an unpredictable seed.
    Random();
    explicit Random(uint64_t seed);

    /// The calling thread's own generator, for code that needs no seed of its own. Tests may seed it.
    static Random& Shared();
    void Seed(uint64_t seed);

    /// From `least` up to, but without, `limit`; `least` when the range is empty.
    int Range(int least, int limit);
    /// From `least` to `most`, both included.
    float Range(float least, float most);
    /// From 0 up to, but without, 1.
    double NextDouble();
    /// From 0 to 1, both included.
    float Value() { return Range(0.0f, 1.0f); }
    /// A point inside the sphere of radius 1, all places equally likely.
    glm::vec3 InsideUnitSphere();
    /// One of a list that isn't empty.
    template <class List>
    auto& Pick(List& list) {
        return list[size_t(Range(0, int(list.size())))];
    }
    /// Every order is equally likely.
    template <class T>
    void Shuffle(std::vector<T>& list) {
        for (size_t left = list.size(); left > 1; --left)
            std::swap(list[left - 1], list[size_t(Range(0, int(left)))]);
    }

private:
    std::mt19937_64 generator;
};

/// Bytes from the system's secure source, for keys, identifiers and tokens.
void FillSecure(std::span<uint8_t> bytes);

} // namespace engine
