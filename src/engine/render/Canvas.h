#pragma once

#include "engine/core/Maths.h"

#include <array>
#include <cstdint>
#include <memory>
#include <optional>
#include <vector>

namespace engine {

class Texture;

/// A corner of a quad. The four corners must be listed in their order around the quad.
struct QuadVertex {
    glm::vec2 position; ///< in canvas units; y points up
    glm::vec2 uv; ///< position in the texture; 0,0 is its lower left corner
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

/// Defines how the colours of quads are combined with the colours below them.
struct Blending {
    bool premultiplied = false; ///< colours are already multiplied by their alpha
    bool additive = false; ///< colours are added to those below instead of covering them

    bool operator==(const Blending&) const = default;
};

/// Quads with the same texture, clip rectangle and blend mode, drawn in one call.
struct QuadBatch {
    std::shared_ptr<Texture> texture; ///< if null, the quads have plain colours
    Blending blending;
    std::optional<Rect> clip; ///< visible rectangle, in canvas units; nullopt shows everything
    size_t quadCount = 0;
};

/// The draw list of one UI screen. Don't change it after passing it to a canvas: pass a new draw list instead.
struct DrawList {
    Rect view; ///< the part of the canvas that fills the display
    std::vector<QuadBatch> batches; ///< in drawing order, the topmost last
    std::vector<QuadVertex> vertices; ///< four per quad, first those of the first batch
};

/// Draws the quads of the user interface over the scene.
class Canvas {
public:
    virtual ~Canvas() = default;

    /// Draws the list in the current frame, on top of the lists from earlier calls.
    virtual void Draw(std::shared_ptr<const DrawList> drawList) = 0;
};

} // namespace engine
