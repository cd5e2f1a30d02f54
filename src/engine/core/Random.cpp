#include "engine/core/Random.h"

#include <sys/random.h>

#include <array>
#include <cerrno>
#include <system_error>

namespace engine {

namespace {

uint64_t UnpredictableSeed() {
    std::array<uint8_t, 8> bytes{};
    FillWithSecureRandom(bytes);
    uint64_t seed = 0;
    for (const uint8_t byte : bytes)
        seed = seed << 8 | byte;
    return seed;
}

} // namespace

Random::Random() : Random(UnpredictableSeed()) {}

Random::Random(uint64_t seed) : generator(seed) {}

Random& Random::Shared() {
    thread_local Random shared;
    return shared;
}

void Random::Seed(uint64_t seed) {
    generator.seed(seed);
}

int Random::Range(int min, int limit) {
    if (limit <= min)
        return min;
    const auto span = uint64_t(int64_t{limit} - min);
    return int(min + int64_t(generator() % span));
}

float Random::Range(float min, float max) {
    constexpr auto steps = float((1 << 24) - 1);
    const float share = float(generator() >> 40) / steps;
    return min * (1 - share) + max * share;
}

double Random::NextDouble() {
    return double(generator() >> 11) * 0x1p-53;
}

glm::vec3 Random::InsideUnitSphere() {
    for (;;) {
        const float x = Range(-1.0f, 1.0f), y = Range(-1.0f, 1.0f), z = Range(-1.0f, 1.0f);
        if (x * x + y * y + z * z <= 1)
            return {x, y, z};
    }
}

void FillWithSecureRandom(std::span<uint8_t> bytes) {
    while (!bytes.empty()) {
        const ssize_t count = getrandom(bytes.data(), bytes.size(), 0);
        if (count > 0)
            bytes = bytes.subspan(size_t(count));
        else if (errno != EINTR)
            throw std::system_error(errno, std::generic_category(), "cannot get random numbers from the system");
    }
}

} // namespace engine
