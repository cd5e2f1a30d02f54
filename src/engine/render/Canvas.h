#pragma once

#include "engine/core/Maths.h"

#include <array>
#include <cstdint>
#include <memory>
#include <optional>
#include <span>
#include <vector>

namespace engine {

class Texture;

/// A corner of a flat quad; the quad's corners go round it.
struct QuadVertex {
    glm::vec2 position; ///< in the canvas's units, y up
    glm::vec2 uv; ///< 0,0 is the picture's lower left corner
    std::array<uint8_t, 4> color{255, 255, 255, 255};
};

struct Rect {
    glm::vec2 min{0};
    glm::vec2 max{0};

    glm::vec2 Size() const { return max - min; }
    bool Contains(glm::vec2 point) const {
        return point.x >= min.x && point.y >= min.y && point.x <= max.x && point.y <= max.y;
    }
};

/// Quads that share a picture and a clip, drawn together.
struct QuadRun {
    std::shared_ptr<Texture> texture; ///< none draws plain colour
    bool glyphs = false; ///< the picture holds coverage alone, as a font's does
    std::optional<Rect> clip; ///< in the canvas's units
    std::vector<QuadVertex> vertices; ///< four a quad
};

/// Draws flat quads over everything else, in order: what screens are made of.
class Canvas {
public:
    virtual ~Canvas() = default;

    /// `view` is the part of the canvas's units that fills the display.
    virtual void Draw(const Rect& view, std::span<const QuadRun* const> runs) = 0;
};

} // namespace engine
