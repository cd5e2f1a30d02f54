#pragma once

#include "engine/render/Canvas.h"
#include "widgets/charts/ChartSettings.h"
#include "widgets/drawing/Geometry.h"

#include <span>

namespace widgets {

/// Returns the points of a smooth curve through `points`, which must be ordered from left to right. The curve never
/// overshoots them.
std::vector<glm::vec2> SmoothCurve(std::span<const glm::vec2> points);

/// Returns the part of a path between the x positions `fromX` and `toX`.
std::vector<glm::vec2> CutPath(std::span<const glm::vec2> path, float fromX, float toX);

/// Adds simple shapes with soft edges to a geometry.
class ChartBrush {
public:
    ChartBrush(Geometry& geometry, float alpha) : geometry(geometry), alpha(alpha) {}

    void FillRect(engine::Rect rect, engine::Color color);
    void Stroke(std::span<const glm::vec2> path, float width, engine::Color color);
    void StrokeDashed(glm::vec2 from, glm::vec2 to, float width, engine::Color color);
    void FillDisc(glm::vec2 center, float radius, engine::Color color);
    /// Fills the area between the line and the plot's lower edge.
    void FillBelow(std::span<const glm::vec2> line, engine::Rect plot, const ChartArea& area);

private:
    struct Corner {
        glm::vec2 position;
        engine::Color color;
    };
    void AddQuad(const std::array<Corner, 4>& corners);

    Geometry& geometry;
    float alpha; ///< multiplies the alpha of all colours
};

} // namespace widgets
