#include "widgets/DrawListBuilder.h"

namespace widgets {

using engine::QuadBatch;
using engine::Rect;

void DrawListBuilder::Update(const DrawOrder& order) {
    CollectVisible(order);
    RebuildChangedGeometry();
    uint64_t stateHash = HashDrawState(order);
    if (rebuiltWidgetCount > 0 || stateHash != drawnStateHash)
        MakeBatches(order);
    drawnStateHash = stateHash;
}

static bool IsVisible(const DrawOrder& order, const DrawOrder::Item& item) {
    if (!item.widget || item.inheritedAlpha * item.widget->color.a <= 0)
        return false;
    constexpr float margin = 40; ///< in layout units; shadows and letters can extend beyond the widget's rectangle
    Rect rect = order.ToRoot(item.widget->GetObject(), item.widget->LocalRect()), frame = order.RootRect();
    if (const auto& clip = order.ClipOf(item))
        frame = {glm::max(clip->min, frame.min), glm::min(clip->max, frame.max)};
    return rect.min.x - margin < frame.max.x && rect.max.x + margin > frame.min.x &&
           rect.min.y - margin < frame.max.y && rect.max.y + margin > frame.min.y;
}

void DrawListBuilder::CollectVisible(const DrawOrder& order) {
    visible.clear();
    for (auto& item : order.Items())
        if (IsVisible(order, item))
            visible.push_back(item);
}

/// Rebuilds the geometry of changed widgets. Repeats this if necessary, because new characters can enlarge a font's
/// texture, which changes the texture coordinates of all texts in this font.
void DrawListBuilder::RebuildChangedGeometry() {
    rebuiltWidgetCount = 0;
    constexpr int maxPasses = 4;
    for (int pass = 0, filled = 1; filled && pass < maxPasses; ++pass) {
        filled = 0;
        for (auto& item : visible)
            filled += item.widget->Refresh(item.inheritedAlpha);
        rebuiltWidgetCount += filled;
    }
}

static uint64_t CombineHash(uint64_t hash, uint64_t value) {
    return (hash ^ value) * 0x9E3779B97F4A7C15ull ^ hash >> 29;
}

static uint64_t CombineHash(uint64_t hash, const Rect& rect) {
    for (float edge : {rect.min.x, rect.min.y, rect.max.x, rect.max.y})
        hash = CombineHash(hash, std::hash<float>()(edge));
    return hash;
}

/// Returns a hash of everything that the draw list depends on, except the widgets' geometry.
uint64_t DrawListBuilder::HashDrawState(const DrawOrder& order) const {
    uint64_t hash = CombineHash(1, order.RootRect());
    for (auto& item : visible) {
        hash = CombineHash(hash, reinterpret_cast<std::uintptr_t>(item.widget));
        hash = CombineHash(hash, item.widget->GetTransform().Version());
        hash = CombineHash(hash, reinterpret_cast<std::uintptr_t>(item.widget->GetTexture().get()));
        if (const auto& clip = order.ClipOf(item))
            hash = CombineHash(hash, *clip);
    }
    return hash;
}

/// Returns the last batch if the widget can be drawn with it, otherwise a new one.
QuadBatch& DrawListBuilder::BatchFor(const Item& item, const std::optional<Rect>& clip) {
    auto texture = item.widget->GetTexture();
    const engine::Blending blending = item.widget->GetBlending();
    auto& batches = drawList->batches;
    if (!batches.empty()) {
        QuadBatch& last = batches.back();
        if (last.texture == texture && last.blending == blending && last.clip == clip)
            return last;
    }
    return batches.emplace_back(std::move(texture), blending, clip);
}

static void AddVertices(const Geometry& geometry, const glm::mat4& matrix, std::vector<engine::QuadVertex>& out) {
    const glm::vec2 right(matrix[0]), up(matrix[1]), origin(matrix[3]);
    for (size_t i = 0; i < geometry.vertices.size(); ++i) {
        const glm::vec2 vertex = geometry.vertices[i];
        const engine::Color& color = geometry.colors[i];
        auto byte = [](float channel) { return uint8_t(std::clamp(channel, 0.f, 1.f) * 255.f + 0.5f); };
        out.push_back({origin + right * vertex.x + up * vertex.y,
                       geometry.uvs[i],
                       {byte(color.r), byte(color.g), byte(color.b), byte(color.a)}});
    }
}

void DrawListBuilder::BeginDrawList() {
    std::swap(drawList, former);
    if (!drawList || drawList.use_count() > 1)
        drawList = std::make_shared<engine::DrawList>();
    drawList->batches.clear();
    drawList->vertices.clear();
}

void DrawListBuilder::MakeBatches(const DrawOrder& order) {
    BeginDrawList();
    drawList->view = order.RootRect();
    for (auto& item : visible) {
        const Geometry& geometry = item.widget->GetGeometry();
        if (geometry.vertices.empty())
            continue;
        BatchFor(item, order.ClipOf(item)).quadCount += geometry.vertices.size() / 4;
        AddVertices(geometry, order.WorldToRoot() * item.widget->GetTransform().ToWorld(), drawList->vertices);
    }
}

} // namespace widgets
