#pragma once

#include <cstdint>
#include <string_view>

namespace engine {

/// A set of layers, 0 to 31. All of them unless told otherwise.
struct LayerMask {
    uint32_t bits = ~0u;

    static LayerMask Of(int layer) { return {1u << (layer & 31)}; }
    /// "all", "none", or layer numbers with blanks between them. Throws SceneError.
    static LayerMask FromText(std::string_view text);

    bool Has(int layer) const { return (bits & Of(layer).bits) != 0; }
    LayerMask operator|(LayerMask other) const { return {bits | other.bits}; }
    bool operator==(const LayerMask&) const = default;
};

} // namespace engine
