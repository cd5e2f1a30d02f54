#pragma once

#include "engine/core/Maths.h"

#include <array>
#include <cstdint>
#include <memory>
#include <optional>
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
    bool operator==(const Rect&) const = default;
};

/// How colours meet what lies beneath them.
struct Blending {
    bool premultiplied = false; ///< they are multiplied by their alpha already
    bool additive = false; ///< they shine over it, in place of covering it

    bool operator==(const Blending&) const = default;
};

/// Quads that share a picture, a clip and their blending, drawn together.
struct QuadRun {
    std::shared_ptr<Texture> texture; ///< none draws plain colour
    Blending blending;
    std::optional<Rect> clip; ///< in the canvas's units
    std::vector<QuadVertex> vertices; ///< four a quad
};

/// What a screen looks like. Once a canvas has it, it stays as it is: another look is another sheet.
struct QuadSheet {
    Rect view; ///< the part of the canvas's units that fills the display
    std::vector<QuadRun> runs; ///< the uppermost last
};

/// Takes flat quads that lie over everything else.
class Canvas {
public:
    virtual ~Canvas() = default;

    /// For this frame; those of later calls lie on top.
    virtual void Draw(std::shared_ptr<const QuadSheet> sheet) = 0;
};

} // namespace engine
