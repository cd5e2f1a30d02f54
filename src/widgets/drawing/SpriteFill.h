#pragma once

#include "engine/render/Canvas.h"
#include "widgets/drawing/Geometry.h"
#include "widgets/drawing/SpriteSettings.h"

#include <array>

namespace widgets {

/// Creates the quads of an image from its settings.
class SpriteFill {
public:
    const SpriteSettings& settings;
    engine::Rect area; ///< rectangle to draw into
    glm::vec4 outer{0}, inner{0}; ///< texture coordinates with and without the borders: left, bottom, width, height
    glm::vec4 border{0}; ///< widths in layout units: left, bottom, right, top
    glm::vec4 padding{0};
    glm::vec2 tileSize{0}; ///< size of the image without its borders, in layout units; 0 if there is no image
    engine::Color color{1};
    float height = 1; ///< height of the widget in layout units, for gradients

    void Fill(Geometry& geometry) const;

private:
    using Corners = std::array<glm::vec2, 4>; ///< lower left, upper left, upper right, lower right
    using GridLinePositions = std::array<float, 4>;

    struct Grid {
        GridLinePositions x, y, u, v;
    };

    void SimpleFill(Geometry& geometry) const;
    void SlicedFill(Geometry& geometry) const;
    void TiledFill(Geometry& geometry) const;
    void FilledFill(Geometry& geometry) const;
    void AdvancedFill(Geometry& geometry) const;
    void RadialFill(Geometry& geometry, const engine::Rect& uv) const;

    bool FlipsHorizontally() const { return settings.flip == Flip::Horizontally || settings.flip == Flip::Both; }
    bool FlipsVertically() const { return settings.flip == Flip::Vertically || settings.flip == Flip::Both; }
    engine::Rect DrawingUvs() const;
    Grid MakeGrid() const;
    engine::Color VertexColor(int x, int y) const;
    void AddQuad(Geometry& geometry, const engine::Rect& place, const engine::Rect& uv) const;
    void AddCell(Geometry& geometry, const Grid& grid, int column, int row, bool withGradient) const;
    void TileCell(Geometry& geometry, const Grid& grid, int column, int row, glm::vec2 tile) const;
};

/// Clips a quad along a line through one of its corners. `fill` is the angle of the line, as a fraction of 90
/// degrees. Returns false if nothing is left.
bool RadialCut(std::array<glm::vec2, 4>& places, std::array<glm::vec2, 4>& uvs, float fill, bool invert, int corner);

} // namespace widgets
