#include "widgets/charts/ChartBrush.h"

namespace widgets {

using engine::Color;
using engine::Lerp;
using engine::Rect;

constexpr float softEdgeWidth = 0.7f; ///< width of a soft edge in layout units; about one pixel

static Color MakeTransparent(Color color) {
    return {glm::vec3(color), 0};
}

/// Returns the slope at each point of a smooth curve through all points. The curve is monotonic between neighbouring
/// points.
static std::vector<float> CurveSlopes(std::span<const glm::vec2> points) {
    const size_t count = points.size();
    std::vector<float> steps(count - 1), slopes(count);
    for (size_t i = 0; i + 1 < count; ++i) {
        glm::vec2 step = points[i + 1] - points[i];
        steps[i] = step.x > 0 ? step.y / step.x : 0;
    }
    slopes.front() = steps.front();
    slopes.back() = steps.back();
    for (size_t i = 1; i + 1 < count; ++i) {
        float before = steps[i - 1], after = steps[i];
        float steepest = 3 * std::min(std::abs(before), std::abs(after)); // a steeper curve would overshoot the points
        slopes[i] = before * after <= 0 ? 0 : std::clamp((before + after) * 0.5f, -steepest, steepest);
    }
    return slopes;
}

std::vector<glm::vec2> SmoothCurve(std::span<const glm::vec2> points) {
    if (points.size() < 3)
        return {points.begin(), points.end()};
    constexpr float stepLength = 3;
    const auto slopes = CurveSlopes(points);
    std::vector<glm::vec2> curve{points.front()};
    for (size_t i = 0; i + 1 < points.size(); ++i) {
        const glm::vec2 from = points[i], to = points[i + 1];
        const float width = to.x - from.x;
        const int steps = std::clamp(int(width / stepLength), 1, 64);
        for (int step = 1; step <= steps; ++step) {
            float t = float(step) / float(steps), rest = 1 - t;
            float y = from.y * (1 + 2 * t) * rest * rest + to.y * t * t * (3 - 2 * t) +
                      width * t * rest * (slopes[i] * rest - slopes[i + 1] * t);
            curve.push_back({from.x + width * t, y});
        }
    }
    return curve;
}

std::vector<glm::vec2> CutPath(std::span<const glm::vec2> path, float fromX, float toX) {
    std::vector<glm::vec2> part;
    auto inside = [&](glm::vec2 point) { return point.x >= fromX && point.x <= toX; };
    for (size_t i = 0; i < path.size(); ++i) {
        if (i > 0)
            for (float edge : {fromX, toX})
                if (path[i - 1].x < edge && edge < path[i].x)
                    part.push_back(
                        glm::mix(path[i - 1], path[i], (edge - path[i - 1].x) / (path[i].x - path[i - 1].x)));
        if (inside(path[i]))
            part.push_back(path[i]);
    }
    return part;
}

void ChartBrush::AddQuad(const std::array<Corner, 4>& corners) {
    for (auto& corner : corners) {
        geometry.vertices.push_back(corner.position);
        geometry.uvs.push_back(glm::vec2(0.5f));
        geometry.colors.push_back({glm::vec3(corner.color), corner.color.a * alpha});
    }
}

void ChartBrush::FillRect(Rect rect, Color color) {
    AddQuad(
        {{{rect.min, color}, {{rect.min.x, rect.max.y}, color}, {rect.max, color}, {{rect.max.x, rect.min.y}, color}}});
}

/// Draws the line as three parallel bands. The outer two fade out, so that the line has soft edges.
void ChartBrush::Stroke(std::span<const glm::vec2> path, float width, Color color) {
    if (path.size() < 2)
        return;
    const float inner = std::max(width - softEdgeWidth, 0.f) * 0.5f, outer = inner + softEdgeWidth;
    glm::vec2 lastSide(0);
    for (size_t i = 0; i < path.size(); ++i) {
        glm::vec2 along = path[std::min(i + 1, path.size() - 1)] - path[i > 0 ? i - 1 : 0];
        float length = glm::length(along);
        glm::vec2 side = length > 0 ? glm::vec2(-along.y, along.x) / length : glm::vec2(0, 1);
        if (i > 0) {
            const glm::vec2 a = path[i - 1], b = path[i];
            const Color clear = MakeTransparent(color);
            AddQuad({{{a - lastSide * inner, color},
                      {a + lastSide * inner, color},
                      {b + side * inner, color},
                      {b - side * inner, color}}});
            for (float edge : {-1.f, 1.f})
                AddQuad({{{a + lastSide * inner * edge, color},
                          {a + lastSide * outer * edge, clear},
                          {b + side * outer * edge, clear},
                          {b + side * inner * edge, color}}});
        }
        lastSide = side;
    }
}

void ChartBrush::StrokeDashed(glm::vec2 from, glm::vec2 to, float width, Color color) {
    constexpr float dash = 8, gap = 6;
    const float length = glm::distance(from, to);
    for (float at = 0; at < length; at += dash + gap) {
        glm::vec2 ends[] = {glm::mix(from, to, at / length), glm::mix(from, to, std::min(at + dash, length) / length)};
        Stroke(ends, width, color);
    }
}

void ChartBrush::FillDisc(glm::vec2 center, float radius, Color color) {
    constexpr int corners = 24;
    auto rim = [&](int corner, float distance) {
        float angle = glm::radians(360.f / corners) * float(corner);
        return center + glm::vec2(std::cos(angle), std::sin(angle)) * distance;
    };
    const Color clear = MakeTransparent(color);
    for (int i = 0; i < corners; ++i) {
        if (i % 2 == 0)
            AddQuad(
                {{{center, color}, {rim(i, radius), color}, {rim(i + 1, radius), color}, {rim(i + 2, radius), color}}});
        AddQuad({{{rim(i, radius), color},
                  {rim(i, radius + softEdgeWidth), clear},
                  {rim(i + 1, radius + softEdgeWidth), clear},
                  {rim(i + 1, radius), color}}});
    }
}

/// Returns the path with an additional point wherever it crosses this height.
static std::vector<glm::vec2> AddPointsWhereCrossing(std::span<const glm::vec2> path, float height) {
    std::vector<glm::vec2> split;
    for (auto& point : path) {
        if (!split.empty() && (split.back().y < height) != (point.y < height) && split.back().y != height)
            split.push_back(glm::mix(split.back(), point, (height - split.back().y) / (point.y - split.back().y)));
        split.push_back(point);
    }
    return split;
}

void ChartBrush::FillBelow(std::span<const glm::vec2> line, Rect plot, const ChartArea& area) {
    const float middle = (plot.min.y + plot.max.y) * 0.5f;
    const auto path = AddPointsWhereCrossing(line, middle);
    struct Band {
        float low, high;
        Color lowColor, highColor;
    };
    std::vector<Band> bands{{plot.min.y, plot.max.y, area.toColor, area.color}};
    if (area.hasLowerHalfColors)
        bands = {{plot.min.y, middle, area.lowerHalfToColor, area.lowerHalfColor},
                 {middle, plot.max.y, area.toColor, area.color}};
    for (auto& band : bands) {
        auto corner = [&](glm::vec2 place) {
            place.y = std::clamp(place.y, band.low, band.high);
            Color shade = Lerp(band.lowColor, band.highColor, (place.y - band.low) / (band.high - band.low));
            return Corner{place, {glm::vec3(shade), shade.a * area.opacity}};
        };
        auto softEnd = [&](glm::vec2 place) {
            Corner edge = corner(place);
            return Corner{edge.position + glm::vec2(0, softEdgeWidth), MakeTransparent(edge.color)};
        };
        for (size_t i = 1; i < path.size(); ++i) {
            const glm::vec2 a = path[i - 1], b = path[i];
            if (std::max(a.y, b.y) <= band.low)
                continue;
            AddQuad({{corner({a.x, band.low}), corner(a), corner(b), corner({b.x, band.low})}});
            if (std::max(a.y, b.y) <= band.high && std::min(a.y, b.y) < band.high)
                AddQuad({{corner(a), softEnd(a), softEnd(b), corner(b)}});
        }
    }
}

} // namespace widgets
