#include "widgets/drawing/SpriteFill.h"

namespace widgets {

using engine::Clamp01;
using engine::Color;
using engine::Lerp;
using engine::Rect;

void SpriteFill::Fill(Geometry& geometry) const {
    switch (settings.type) {
    case SpriteType::Simple:
        return SimpleFill(geometry);
    case SpriteType::Sliced:
        return SlicedFill(geometry);
    case SpriteType::Tiled:
        return TiledFill(geometry);
    case SpriteType::Filled:
        return FilledFill(geometry);
    case SpriteType::Advanced:
        return AdvancedFill(geometry);
    }
}

Rect SpriteFill::DrawingUvs() const {
    Rect uv{{outer.x, outer.y}, {outer.x + outer.z, outer.y + outer.w}};
    if (FlipsHorizontally())
        std::swap(uv.min.x, uv.max.x);
    if (FlipsVertically())
        std::swap(uv.min.y, uv.max.y);
    return uv;
}

void SpriteFill::AddQuad(Geometry& geometry, const Rect& place, const Rect& uv) const {
    geometry.vertices.insert(geometry.vertices.end(),
                             {place.min, {place.min.x, place.max.y}, place.max, {place.max.x, place.min.y}});
    geometry.uvs.insert(geometry.uvs.end(), {uv.min, {uv.min.x, uv.max.y}, uv.max, {uv.max.x, uv.min.y}});
    geometry.colors.insert(geometry.colors.end(), 4, color);
}

/// Returns the colour of a vertex, including the gradient. `x` and `y` are the vertex's column and row: 0 and 3 are on
/// the edges of the image, 1 and 2 are on the inner edges of its borders.
Color SpriteFill::VertexColor(int x, int y) const {
    if (!settings.applyGradient)
        return color;
    const int line = settings.gradientInverted ? x : y;
    const Color low = settings.gradientBottom, high = settings.gradientTop;
    auto shown = [&](Color shade) { return settings.onlyGradientColors ? shade : shade * color; };
    if (settings.type == SpriteType::Simple || border == glm::vec4(0))
        return shown(line < 2 ? low : high);
    const Color middle = settings.onlyGradientColors ? low + (high - low) * 0.5f : color;
    if (line == 1)
        return shown(Lerp(low, middle, border.y / height));
    if (line == 2)
        return shown(Lerp(high, middle, border.w / height));
    return shown(line == 0 ? low : high);
}

void SpriteFill::SimpleFill(Geometry& geometry) const {
    AddQuad(geometry, area, DrawingUvs());
    Color* colors = &geometry.colors[geometry.colors.size() - 4];
    colors[0] = VertexColor(1, 1);
    colors[1] = VertexColor(1, 2);
    colors[2] = VertexColor(2, 2);
    colors[3] = VertexColor(2, 1);
}

SpriteFill::Grid SpriteFill::MakeGrid() const {
    Grid grid;
    const glm::vec2 innerMin(inner.x, inner.y), innerMax(inner.x + inner.z, inner.y + inner.w);
    float left = border.x, right = border.z, bottom = border.y, top = border.w;
    grid.u = {outer.x, innerMin.x, innerMax.x, outer.x + outer.z};
    grid.v = {outer.y, innerMin.y, innerMax.y, outer.y + outer.w};
    if (FlipsHorizontally()) {
        std::swap(left, right);
        std::ranges::reverse(grid.u);
    }
    if (FlipsVertically()) {
        std::swap(bottom, top);
        std::ranges::reverse(grid.v);
    }
    grid.x = {area.min.x, area.min.x + left, area.max.x - right, area.max.x};
    grid.y = {area.min.y, area.min.y + bottom, area.max.y - top, area.max.y};
    return grid;
}

void SpriteFill::AddCell(Geometry& geometry, const Grid& grid, int column, int row, bool withGradient) const {
    AddQuad(geometry, {{grid.x[column], grid.y[row]}, {grid.x[column + 1], grid.y[row + 1]}},
            {{grid.u[column], grid.v[row]}, {grid.u[column + 1], grid.v[row + 1]}});
    if (!withGradient)
        return;
    Color* colors = &geometry.colors[geometry.colors.size() - 4];
    colors[0] = VertexColor(column, row);
    colors[1] = VertexColor(column, row + 1);
    colors[2] = VertexColor(column + 1, row + 1);
    colors[3] = VertexColor(column + 1, row);
}

void SpriteFill::SlicedFill(Geometry& geometry) const {
    if (border == glm::vec4(0))
        return SimpleFill(geometry);
    Grid grid = MakeGrid();
    for (int column = 0; column < 3; ++column)
        for (int row = 0; row < 3; ++row)
            if (column != 1 || row != 1 || settings.centerType != AdvancedType::Invisible)
                AddCell(geometry, grid, column, row, true);
}

/// The position of a tile along one axis, and the visible fraction of the tile.
struct TileExtent {
    float begin, end, visibleFraction;
};

template <class Visit>
static void ForEachTile(float from, float to, float size, float before, float after, Visit visit) {
    if (before + size + after <= 0)
        return; // negative padding that is wider than the tile would cause an endless loop
    for (float cursor = from; cursor < to;) {
        float begin = cursor + before, end = begin + size, part = 1;
        if (begin >= to)
            return;
        if (end > to) {
            part = Clamp01((to - begin) / size);
            end = to;
        }
        visit(TileExtent{begin, end, part});
        cursor = begin + size + after;
    }
}

void SpriteFill::TiledFill(Geometry& geometry) const {
    if (tileSize.x < 2 || tileSize.y < 2)
        return;
    Rect uv{{inner.x, inner.y}, {inner.x + inner.z, inner.y + inner.w}};
    glm::vec4 around = padding;
    if (FlipsHorizontally()) {
        std::swap(uv.min.x, uv.max.x);
        std::swap(around.x, around.z);
    }
    if (FlipsVertically()) {
        std::swap(uv.min.y, uv.max.y);
        std::swap(around.y, around.w);
    }
    ForEachTile(area.min.y, area.max.y, tileSize.y, around.y, around.w, [&](TileExtent y) {
        ForEachTile(area.min.x, area.max.x, tileSize.x, around.x, around.z, [&](TileExtent x) {
            AddQuad(geometry, {{x.begin, y.begin}, {x.end, y.end}},
                    {uv.min, uv.min + (uv.max - uv.min) * glm::vec2(x.visibleFraction, y.visibleFraction)});
        });
    });
}

void SpriteFill::TileCell(Geometry& geometry, const Grid& grid, int column, int row, glm::vec2 tile) const {
    glm::vec2 uvMin(grid.u[column], grid.v[row]);
    glm::vec2 uvSize = glm::vec2(grid.u[column + 1], grid.v[row + 1]) - uvMin;
    ForEachTile(grid.y[row], grid.y[row + 1], tile.y, 0, 0, [&](TileExtent y) {
        ForEachTile(grid.x[column], grid.x[column + 1], tile.x, 0, 0, [&](TileExtent x) {
            AddQuad(geometry, {{x.begin, y.begin}, {x.end, y.end}},
                    {uvMin, uvMin + uvSize * glm::vec2(x.visibleFraction, y.visibleFraction)});
        });
    });
}

void SpriteFill::AdvancedFill(Geometry& geometry) const {
    if (tileSize == glm::vec2(0))
        return;
    if (border == glm::vec4(0))
        return SimpleFill(geometry);
    const Grid grid = MakeGrid();
    const glm::vec2 tile = glm::max(tileSize, glm::vec2(1));
    const AdvancedType columns[] = {settings.leftType, settings.centerType, settings.rightType};
    const AdvancedType rows[] = {settings.bottomType, settings.centerType, settings.topType};
    for (int column = 0; column < 3; ++column)
        for (int row = 0; row < 3; ++row) {
            bool isCorner = column != 1 && row != 1;
            AdvancedType look = column == 1 ? rows[row] : columns[column];
            if (look == AdvancedType::Invisible || (isCorner && rows[row] == AdvancedType::Invisible))
                continue;
            if (isCorner || look == AdvancedType::Sliced) {
                AddCell(geometry, grid, column, row, false);
                continue;
            }
            // Along an edge of the image, repeat tiles only in the direction of the edge.
            glm::vec2 size = tile;
            if (column != 1)
                size.x = grid.x[column + 1] - grid.x[column];
            if (row != 1)
                size.y = grid.y[row + 1] - grid.y[row];
            if (size.x > 0 && size.y > 0)
                TileCell(geometry, grid, column, row, size);
        }
}

void SpriteFill::FilledFill(Geometry& geometry) const {
    const float amount = settings.fillAmount;
    if (amount < 0.001f)
        return;
    Rect place = area, uv = DrawingUvs();
    if (settings.fillDirection <= FillDirection::Vertical) {
        const int axis = settings.fillDirection == FillDirection::Vertical;
        for (Rect* rect : {&place, &uv}) {
            float size = (rect->max[axis] - rect->min[axis]) * amount;
            if (settings.invert)
                rect->min[axis] = rect->max[axis] - size;
            else
                rect->max[axis] = rect->min[axis] + size;
        }
    } else if (amount < 1) {
        return RadialFill(geometry, uv);
    }
    AddQuad(geometry, place, uv);
}

void SpriteFill::RadialFill(Geometry& geometry, const Rect& uv) const {
    auto addPart = [&](Rect part, float value, bool invert, int corner) {
        auto cornersOf = [&](const Rect& whole) {
            glm::vec2 min = whole.min + (whole.max - whole.min) * part.min;
            glm::vec2 max = whole.min + (whole.max - whole.min) * part.max;
            return Corners{min, {min.x, max.y}, max, {max.x, min.y}};
        };
        Corners places = cornersOf(area), uvs = cornersOf(uv);
        if (!RadialCut(places, uvs, Clamp01(value), invert, corner))
            return;
        geometry.vertices.insert(geometry.vertices.end(), places.begin(), places.end());
        geometry.uvs.insert(geometry.uvs.end(), uvs.begin(), uvs.end());
        geometry.colors.insert(geometry.colors.end(), 4, color);
    };
    const float amount = settings.fillAmount;
    const bool invert = settings.invert;
    if (settings.fillDirection == FillDirection::Radial90)
        return addPart({{0, 0}, {1, 1}}, amount, invert, 0);
    if (settings.fillDirection == FillDirection::Radial180) {
        for (int side = 0; side < 2; ++side) {
            float left = float(side) * 0.5f;
            addPart({{left, 0}, {left + 0.5f, 1}}, amount * 2 - float(invert ? 1 - side : side), !invert,
                    (side + 3) % 4);
        }
        return;
    }
    for (int corner = 0; corner < 4; ++corner) {
        float left = corner < 2 ? 0 : 0.5f, low = corner == 0 || corner == 3 ? 0 : 0.5f;
        int opposite = (corner + 2) % 4;
        addPart({{left, low}, {left + 0.5f, low + 0.5f}}, amount * 4 - float(invert ? opposite : 3 - opposite), invert,
                opposite);
    }
}

static void Cut(std::array<glm::vec2, 4>& p, float cos, float sin, bool invert, int corner) {
    const int i0 = corner, i1 = (corner + 1) % 4, i2 = (corner + 2) % 4, i3 = (corner + 3) % 4;
    if (corner % 2) {
        if (sin > cos) {
            cos /= sin;
            sin = 1;
            if (invert)
                p[i2].x = p[i1].x = Lerp(p[i0].x, p[i2].x, cos);
        } else if (cos > sin) {
            sin /= cos;
            cos = 1;
            if (!invert)
                p[i3].y = p[i2].y = Lerp(p[i0].y, p[i2].y, sin);
        } else {
            cos = sin = 1;
        }
        if (invert)
            p[i1].y = Lerp(p[i0].y, p[i2].y, sin);
        else
            p[i3].x = Lerp(p[i0].x, p[i2].x, cos);
        return;
    }
    if (cos > sin) {
        sin /= cos;
        cos = 1;
        if (!invert)
            p[i2].y = p[i1].y = Lerp(p[i0].y, p[i2].y, sin);
    } else if (sin > cos) {
        cos /= sin;
        sin = 1;
        if (invert)
            p[i3].x = p[i2].x = Lerp(p[i0].x, p[i2].x, cos);
    } else {
        cos = sin = 1;
    }
    if (invert)
        p[i3].y = Lerp(p[i0].y, p[i2].y, sin);
    else
        p[i1].x = Lerp(p[i0].x, p[i2].x, cos);
}

bool RadialCut(std::array<glm::vec2, 4>& places, std::array<glm::vec2, 4>& uvs, float fill, bool invert, int corner) {
    constexpr float quarterTurn = 1.5707964f;
    if (fill < 0.001f)
        return false;
    if (corner % 2)
        invert = !invert;
    if (!invert && fill > 0.999f)
        return true;
    float angle = (invert ? 1 - Clamp01(fill) : Clamp01(fill)) * quarterTurn;
    Cut(places, std::cos(angle), std::sin(angle), invert, corner);
    Cut(uvs, std::cos(angle), std::sin(angle), invert, corner);
    return true;
}

} // namespace widgets
