#include "engine/display/DirtyAreaCalculator.h"

#include "engine/render/Texture.h"

#include <cstring>
#include <limits>

namespace engine {

static constexpr float far = std::numeric_limits<float>::max();
static constexpr Rect emptyRect{glm::vec2(far), glm::vec2(-far)};

static PixelArea ToPixelArea(const Rect& rect, const Rect& view, glm::ivec2 pixels) {
    if (rect.min.x > rect.max.x || rect.min.y > rect.max.y)
        return {};
    const glm::vec2 scale = glm::vec2(pixels) / view.Size(), max(pixels);
    constexpr float margin = 1; // pixels; needed because the quads' positions are rounded when they are drawn
    return {glm::clamp(glm::floor((rect.min - view.min) * scale) - margin, glm::vec2(0), max),
            glm::clamp(glm::ceil((rect.max - view.min) * scale) + margin, glm::vec2(0), max)};
}

PixelArea DirtyAreaCalculator::CalculateDirtyArea(const DrawLists& drawLists, glm::ivec2 pixels) {
    const PixelArea all{{0, 0}, pixels};
    if (drawLists.size() != drawn.size())
        return all;
    PixelArea area;
    for (size_t i = 0; i < drawLists.size(); ++i) {
        const Rect &view = drawLists[i]->view, &viewBefore = drawn[i]->view;
        if (view != viewBefore)
            return all;
        changed = emptyRect;
        if (drawLists[i] != drawn[i])
            AddDifferences(*drawn[i], *drawLists[i]);
        const QuadVertex* corners = drawLists[i]->vertices.data();
        for (auto& batch : drawLists[i]->batches) {
            const auto* end = corners + batch.quadCount * 4;
            if (HasChanged(batch.texture))
                for (const auto* quad = corners; quad != end; quad += 4)
                    Add({&batch, quad});
            corners = end;
        }
        area = area.Union(ToPixelArea(changed, view, pixels));
    }
    return area;
}

void DirtyAreaCalculator::StoreDrawLists(const DrawLists& drawLists) {
    drawn = drawLists;
    textures.clear();
    for (auto& drawList : drawn)
        for (auto& batch : drawList->batches)
            if (batch.texture)
                textures.emplace_back(batch.texture.get(), batch.texture->Version());
}

bool DirtyAreaCalculator::HasChanged(const std::shared_ptr<Texture>& texture) const {
    auto found = std::ranges::find(textures, texture.get(), &std::pair<Texture*, unsigned>::first);
    return found != textures.end() && found->second != texture->Version();
}

void DirtyAreaCalculator::CollectQuads(const DrawList& drawList, Quads& quads) {
    quads.clear();
    const QuadVertex* corners = drawList.vertices.data();
    for (auto& batch : drawList.batches)
        for (size_t i = 0; i < batch.quadCount; ++i, corners += 4)
            quads.push_back({&batch, corners});
}

bool DirtyAreaCalculator::Quad::operator==(const Quad& other) const {
    return std::memcmp(corners, other.corners, 4 * sizeof(QuadVertex)) == 0 && batch->texture == other.batch->texture &&
           batch->blending == other.batch->blending && batch->clip == other.batch->clip;
}

/// Extends `changed` by the areas of the quads that differ between the draw lists. Skips equal quads at the beginning
/// and the end of both lists. If the lists have the same length, also skips other quads that are equal at the same
/// index.
void DirtyAreaCalculator::AddDifferences(const DrawList& before, const DrawList& after) {
    CollectQuads(before, previousQuads);
    CollectQuads(after, currentQuads);
    std::span<const Quad> a(previousQuads), b(currentQuads);
    while (!a.empty() && !b.empty() && a.front() == b.front()) {
        a = a.subspan(1);
        b = b.subspan(1);
    }
    while (!a.empty() && !b.empty() && a.back() == b.back()) {
        a = a.first(a.size() - 1);
        b = b.first(b.size() - 1);
    }
    const bool isPaired = a.size() == b.size();
    for (size_t i = 0; i < std::max(a.size(), b.size()); ++i) {
        if (isPaired && a[i] == b[i])
            continue;
        if (i < a.size())
            Add(a[i]);
        if (i < b.size())
            Add(b[i]);
    }
}

void DirtyAreaCalculator::Add(const Quad& quad) {
    Rect rect = emptyRect;
    for (int i = 0; i < 4; ++i) {
        rect.min = glm::min(rect.min, quad.corners[i].position);
        rect.max = glm::max(rect.max, quad.corners[i].position);
    }
    if (const auto& clip = quad.batch->clip)
        rect = {glm::max(rect.min, clip->min), glm::min(rect.max, clip->max)};
    if (rect.min.x > rect.max.x || rect.min.y > rect.max.y)
        return;
    changed = {glm::min(changed.min, rect.min), glm::max(changed.max, rect.max)};
}

} // namespace engine
