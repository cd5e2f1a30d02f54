#pragma once

#include <array>
#include <compare>
#include <cstdint>
#include <optional>
#include <string>
#include <string_view>

namespace engine {

/// A 128-bit identifier, written as "0f8fad5b-d9cb-469f-a165-70867728950e".
struct Guid {
    std::array<uint8_t, 16> bytes{};

    /// Returns a new random identifier.
    static Guid New();
    /// Parses 32 hexadecimal digits in upper or lower case, with or without the hyphens. Returns nullopt for any other
    /// text.
    static std::optional<Guid> Parse(std::string_view text);

    std::string Text() const;
    bool IsEmpty() const { return *this == Guid(); }

    auto operator<=>(const Guid&) const = default;
};

} // namespace engine
