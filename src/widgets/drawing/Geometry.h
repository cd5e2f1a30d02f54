#pragma once

#include "engine/core/Maths.h"

#include <vector>

namespace widgets {

/// Quads in a widget's local coordinates. Each quad has four consecutive elements in all three lists.
struct Geometry {
    std::vector<glm::vec2> vertices;
    std::vector<glm::vec2> uvs;
    std::vector<engine::Color> colors;

    void Clear() {
        vertices.clear();
        uvs.clear();
        colors.clear();
    }
};

} // namespace widgets
