#pragma once

#include <array>
#include <compare>
#include <cstdint>
#include <string>

namespace engine {

/// A 128-bit identifier, written as "0f8fad5b-d9cb-469f-a165-70867728950e".
struct Guid {
    std::array<uint8_t, 16> bytes{};

    /// Returns a new random identifier.
    static Guid New();

    std::string Text() const;

    auto operator<=>(const Guid&) const = default;
};

} // namespace engine
