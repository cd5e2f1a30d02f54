#pragma once

#include "engine/core/Maths.h"

#include <array>
#include <cstdint>
#include <memory>
#include <optional>
#include <vector>

namespace engine {

class Texture;

/// A corner of a quad. The four corners follow each other around the quad.
struct QuadVertex {
    glm::vec2 position; ///< in the canvas's units, y up
    glm::vec2 uv; ///< 0,0 is the texture's lower left corner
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

/// How colours are blended with what is below them.
struct Blending {
    bool premultiplied = false; ///< colours are already multiplied by their alpha
    bool additive = false; ///< adds to what is below instead of covering it

    bool operator==(const Blending&) const = default;
};

/// Quads with the same texture, clip and blending, drawn in one call.
struct QuadRun {
    std::shared_ptr<Texture> texture; ///< null draws plain colours
    Blending blending;
    std::optional<Rect> clip; ///< in the canvas's units; nullopt clips nothing
    std::vector<QuadVertex> vertices; ///< four per quad
};

/// The draw list of one UI screen. Don't change it after passing it to a canvas: pass a new draw list instead.
struct DrawList {
    Rect view; ///< the part of the canvas that fills the display
    std::vector<QuadRun> runs; ///< in drawing order, the topmost last
};

/// Draws flat quads over the scene.
class Canvas {
public:
    virtual ~Canvas() = default;

    /// Draws the draw list in this frame, above the draw lists of earlier calls.
    virtual void Draw(std::shared_ptr<const DrawList> drawList) = 0;
};

} // namespace engine
