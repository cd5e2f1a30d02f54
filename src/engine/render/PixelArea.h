#pragma once

#include <glm/common.hpp>
#include <glm/vec2.hpp>

namespace engine {

/// A rectangle of whole pixels: in frames and textures, measured from the bottom left; on the desktop, from the top
/// left.
struct PixelArea {
    glm::ivec2 min{0};
    glm::ivec2 max{0};

    bool operator==(const PixelArea&) const = default;
    glm::ivec2 Size() const { return glm::max(max - min, 0); }
    int Count() const { return Size().x * Size().y; }
    bool IsEmpty() const { return Count() == 0; }
    bool Contains(glm::ivec2 pixel) const { return !Intersection({pixel, pixel + 1}).IsEmpty(); }

    PixelArea Intersection(const PixelArea& other) const {
        return {glm::max(min, other.min), glm::min(max, other.max)};
    }
    /// Returns the smallest area that contains both areas.
    PixelArea Union(const PixelArea& other) const {
        if (IsEmpty() || other.IsEmpty())
            return IsEmpty() ? other : *this;
        return {glm::min(min, other.min), glm::max(max, other.max)};
    }
};

} // namespace engine
