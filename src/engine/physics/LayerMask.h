#pragma once

#include <cstdint>
#include <string_view>

namespace engine {

/// A set of layers, which are numbered from 0 to 31. Contains all layers by default.
struct LayerMask {
    uint32_t bits = ~0u;

    static LayerMask Of(int layer) { return {1u << (layer & 31)}; }
    /// Parses "all", "none", or layer numbers separated by spaces. Throws SceneError if the text is invalid.
    static LayerMask FromText(std::string_view text);

    bool Has(int layer) const { return (bits & Of(layer).bits) != 0; }
    LayerMask operator|(LayerMask other) const { return {bits | other.bits}; }
    bool operator==(const LayerMask&) const = default;
};

} // namespace engine
