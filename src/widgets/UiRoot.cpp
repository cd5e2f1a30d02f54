#include "widgets/UiRoot.h"

#include "engine/core/Rounding.h"
#include "engine/render/Display.h"
#include "engine/render/Stage.h"
#include "engine/scene/World.h"

namespace widgets {

using engine::Object;
using engine::QuadRun;
using engine::Rect;

static std::vector<UiRoot*>& Roots() {
    static std::vector<UiRoot*> roots;
    return roots;
}

const std::vector<UiRoot*>& UiRoot::All() {
    return Roots();
}

void UiRoot::OnEnabled() {
    Widget::OnEnabled();
    Roots().push_back(this);
    engine::World::Get().onDraw.AddOnce({this, &UiRoot::DrawFrame});
    GetObject().size = ScreenUnits();
}

void UiRoot::OnDisabled() {
    std::erase(Roots(), this);
    engine::World::Get().onDraw.Remove({this, &UiRoot::DrawFrame});
}

float UiRoot::PixelSizeAdjustment() {
    glm::vec2 pixels = glm::max(engine::Stage::Get().ScreenSize(), glm::ivec2(1));
    return std::max(float(shortSide) / std::min(pixels.x, pixels.y), float(longSide) / std::max(pixels.x, pixels.y));
}

glm::vec2 UiRoot::ScreenUnits() {
    return glm::roundEven(glm::vec2(engine::Stage::Get().ScreenSize()) * PixelSizeAdjustment());
}

glm::vec2 UiRoot::WorldToViewport(glm::vec3 point) const {
    return glm::vec2(GetTransform().PointToLocal(point)) / ScreenUnits() + 0.5f;
}

glm::vec3 UiRoot::ViewportToWorld(glm::vec2 place) const {
    return GetTransform().PointToWorld({(place - 0.5f) * ScreenUnits(), 0});
}

glm::vec3 UiRoot::ScreenToWorld(glm::vec2 pixels) const {
    return ViewportToWorld(pixels / glm::vec2(engine::Stage::Get().ScreenSize()));
}

void UiRoot::Layout() {
    glm::vec2 units = ScreenUnits();
    if (GetObject().size != units)
        SetSize(int(units.x), int(units.y));
    Collect();
}

/// Passes through all that is active, parents first, and brings it into drawing order.
void UiRoot::Collect() {
    static unsigned passes = 0;
    pass = ++passes;
    layers.clear();
    items.clear();
    fromWorld = glm::inverse(GetTransform().ToWorld());
    glm::vec2 half = GetObject().size * 0.5f;
    view = {-half, half};
    layers.push_back({});
    Visit(GetObject(), 0, 1);
    auto rank = [this](const Item& item) {
        return std::tuple(layers[size_t(item.layer)].depth, item.layer, item.depth, item.order);
    };
    auto before = [&](const Item& a, const Item& b) { return rank(a) < rank(b); };
    if (!std::ranges::is_sorted(items, before))
        std::ranges::sort(items, before);
}

void UiRoot::Visit(Object& object, int layer, float alpha) {
    if (!object.IsActive())
        return;
    float inherited = alpha;
    bool first = true;
    for (auto& component : object.Components()) {
        auto* area = dynamic_cast<Area*>(component.get());
        if (!area || !area->IsActiveAndEnabled())
            continue;
        area->Settle(pass);
        if (auto* panel = dynamic_cast<Panel*>(area)) {
            layer = AddLayer(*panel, layer);
            inherited = alpha *= panel->alpha;
        }
        auto* widget = dynamic_cast<Widget*>(area);
        if (!widget)
            continue;
        items.push_back({widget, layer, widget->depth, int(items.size()), inherited});
        if (std::exchange(first, false))
            alpha *= widget->color.a;
    }
    for (size_t i = 0; i < object.ChildCount(); ++i)
        Visit(object.Child(i), layer, alpha);
}

int UiRoot::AddLayer(Panel& panel, int parent) {
    Layer layer{&panel, panel.depth, layers[size_t(parent)].clip};
    if (panel.clips) {
        Rect own = ToRoot(panel.GetObject(), panel.LocalRect());
        if (layer.clip)
            own = {glm::max(own.min, layer.clip->min), glm::min(own.max, layer.clip->max)};
        own.max = glm::max(own.min, own.max);
        layer.clip = own;
    }
    layers.push_back(layer);
    int index = int(layers.size()) - 1;
    if (panel.collider)
        items.push_back({nullptr, index, std::numeric_limits<int>::min(), int(items.size()), 0});
    return index;
}

Rect UiRoot::ToRoot(const Object& object, const Rect& rect) const {
    glm::mat4 matrix = fromWorld * object.transform.ToWorld();
    Rect result{glm::vec2(std::numeric_limits<float>::max()), glm::vec2(std::numeric_limits<float>::lowest())};
    for (glm::vec2 corner :
         {rect.min, rect.max, glm::vec2(rect.min.x, rect.max.y), glm::vec2(rect.max.x, rect.min.y)}) {
        glm::vec2 place(matrix * glm::vec4(corner, 0, 1));
        result.min = glm::min(result.min, place);
        result.max = glm::max(result.max, place);
    }
    return result;
}

Object* UiRoot::HitTest(glm::vec3 worldPoint) {
    Layout();
    glm::vec2 point(fromWorld * glm::vec4(worldPoint, 1));
    for (size_t i = items.size(); i-- > 0;) {
        const Item& item = items[i];
        const Layer& layer = layers[size_t(item.layer)];
        if (layer.clip && !layer.clip->Contains(point))
            continue;
        if (!item.widget) {
            if (layer.clip)
                return &layer.panel->GetObject();
            continue;
        }
        if (!item.widget->collider)
            continue;
        glm::vec2 local(item.widget->GetTransform().PointToLocal(worldPoint));
        if (item.widget->ColliderRect().Contains(local))
            return &item.widget->GetObject();
    }
    return nullptr;
}

void UiRoot::DrawFrame() {
    Layout();
    if (auto* display = engine::Display::Get(); display && display->IsDrawing())
        Draw(display->GetCanvas());
}

void UiRoot::Draw(engine::Canvas& canvas) {
    FillChanged();
    uint64_t signature = Signature();
    if (signature != drawnSignature)
        MakeRuns();
    drawnSignature = signature;
    canvas.Draw(view, shown);
}

bool UiRoot::IsVisible(const Item& item) const {
    if (!item.widget || item.inheritedAlpha * item.widget->color.a <= 0)
        return false;
    constexpr float margin = 40; ///< for shadows and letters that reach beyond
    Rect rect = ToRoot(item.widget->GetObject(), item.widget->LocalRect());
    const auto& clip = layers[size_t(item.layer)].clip;
    Rect frame = clip ? Rect{glm::max(clip->min, view.min), glm::min(clip->max, view.max)} : view;
    return rect.min.x - margin < frame.max.x && rect.max.x + margin > frame.min.x &&
           rect.min.y - margin < frame.max.y && rect.max.y + margin > frame.min.y;
}

/// Filling one widget may move the characters of a font that others show, which are then filled again.
void UiRoot::FillChanged() {
    visible.clear();
    for (auto& item : items)
        if (IsVisible(item))
            visible.push_back(item);
    fillCount = 0;
    constexpr int mostPasses = 4;
    for (int pass = 0, filled = 1; filled && pass < mostPasses; ++pass) {
        filled = 0;
        for (auto& item : visible)
            filled += item.widget->Refresh(item.inheritedAlpha);
        fillCount += filled;
    }
}

static uint64_t Mix(uint64_t hash, uint64_t value) {
    return (hash ^ value) * 0x9E3779B97F4A7C15ull ^ hash >> 29;
}

/// Differs when anything in the picture does.
uint64_t UiRoot::Signature() const {
    uint64_t hash = Mix(1, GetTransform().Version());
    hash = Mix(hash, std::hash<float>()(view.max.x * 10000 + view.max.y));
    for (auto& item : visible) {
        hash = Mix(hash, reinterpret_cast<std::uintptr_t>(item.widget));
        hash = Mix(hash, uint64_t(item.widget->FillCount()) << 32 | item.widget->GetTransform().Version());
        hash = Mix(hash, reinterpret_cast<std::uintptr_t>(item.widget->GetTexture().get()));
        if (const auto& clip = layers[size_t(item.layer)].clip)
            for (float edge : {clip->min.x, clip->min.y, clip->max.x, clip->max.y})
                hash = Mix(hash, std::hash<float>()(edge));
    }
    return hash;
}

QuadRun& UiRoot::RunFor(const Item& item) {
    auto texture = item.widget->GetTexture();
    const auto& clip = layers[size_t(item.layer)].clip;
    if (runCount > 0) {
        QuadRun& last = runs[runCount - 1];
        bool sameClip = last.clip.has_value() == clip.has_value() &&
                        (!clip || (last.clip->min == clip->min && last.clip->max == clip->max));
        if (last.texture == texture && sameClip)
            return last;
    }
    if (runCount == runs.size())
        runs.emplace_back();
    QuadRun& run = runs[runCount++];
    run.texture = std::move(texture);
    run.glyphs = item.widget->HasGlyphs();
    run.clip = clip;
    run.vertices.clear();
    return run;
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

void UiRoot::MakeRuns() {
    runCount = 0;
    std::erase_if(visible, [](auto& item) { return item.widget->GetGeometry().vertices.empty(); });
    // Memory for all of a run at once: growing it bit by bit costs more than filling it.
    std::vector<size_t> sizes;
    for (auto& item : visible) {
        RunFor(item);
        sizes.resize(runCount);
        sizes.back() += item.widget->GetGeometry().vertices.size();
    }
    for (size_t i = 0; i < runCount; ++i)
        runs[i].vertices.reserve(sizes[i]);
    size_t run = 0;
    for (auto& item : visible) {
        const Geometry& geometry = item.widget->GetGeometry();
        while (runs[run].vertices.size() == sizes[run])
            ++run;
        AddVertices(geometry, fromWorld * item.widget->GetTransform().ToWorld(), runs[run].vertices);
    }
    shown.clear();
    for (size_t i = 0; i < runCount; ++i)
        shown.push_back(&runs[i]);
}

} // namespace widgets
