#include "widgets/DrawOrder.h"

#include "engine/scene/Object.h"

#include <numeric>

namespace widgets {

using engine::Object;
using engine::Rect;

void DrawOrder::Collect(Object& root) {
    static unsigned passes = 0;
    pass = ++passes;
    layers.clear();
    items.clear();
    worldToRoot = glm::inverse(root.transform.ToWorld());
    rootRect = {root.size * -0.5f, root.size * 0.5f};
    layers.push_back({});
    CollectSubtree(root, 0, 1);
    RankLayers();
    Sort();
}

void DrawOrder::CollectSubtree(Object& object, int layer, float alpha) {
    if (!object.IsActive())
        return;
    float inherited = alpha;
    bool first = true;
    for (auto& component : object.Components()) {
        auto* area = component->As<Area>();
        if (!area || !area->IsActiveAndEnabled())
            continue;
        area->LayOutInPass(pass);
        if (auto* panel = area->As<Panel>()) {
            layer = AddLayer(*panel, layer);
            inherited = alpha *= panel->alpha;
        }
        auto* widget = area->As<Widget>();
        if (!widget)
            continue;
        items.push_back({widget, layer, widget->depth, int(items.size()), inherited});
        if (std::exchange(first, false))
            alpha *= widget->color.a;
    }
    for (size_t i = 0; i < object.ChildCount(); ++i)
        CollectSubtree(object.Child(i), layer, alpha);
}

int DrawOrder::AddLayer(Panel& panel, int parent) {
    const Layer& outer = layers[size_t(parent)];
    Layer layer{&panel, panel.depth, parent, outer.level + 1, 0, outer.clip};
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

void DrawOrder::RankLayers() {
    rankedLayers.resize(layers.size());
    std::iota(rankedLayers.begin(), rankedLayers.end(), 0);
    std::ranges::sort(rankedLayers, [this](int a, int b) { return IsLayerDrawnBefore(a, b); });
    for (size_t i = 0; i < rankedLayers.size(); ++i)
        layers[size_t(rankedLayers[i])].rank = int(i);
}

/// Each panel is a layer, drawn after its parent panel. Depths are only compared between panels with the same parent.
bool DrawOrder::IsLayerDrawnBefore(int a, int b) const {
    auto at = [this](int layer) -> const Layer& { return layers[size_t(layer)]; };
    int x = a, y = b;
    while (at(x).level > at(y).level)
        x = at(x).parent;
    while (at(y).level > at(x).level)
        y = at(y).parent;
    if (x == y)
        return at(a).level < at(b).level;
    while (at(x).parent != at(y).parent) {
        x = at(x).parent;
        y = at(y).parent;
    }
    return std::pair(at(x).depth, x) < std::pair(at(y).depth, y);
}

void DrawOrder::Sort() {
    auto rank = [this](const Item& item) {
        return std::tuple(layers[size_t(item.layer)].rank, item.depth, item.order);
    };
    auto before = [&](const Item& a, const Item& b) { return rank(a) < rank(b); };
    if (!std::ranges::is_sorted(items, before))
        std::ranges::sort(items, before);
}

Object* DrawOrder::HitTest(glm::vec3 worldPoint) const {
    glm::vec2 point(worldToRoot * glm::vec4(worldPoint, 1));
    for (size_t i = items.size(); i-- > 0;) {
        const Item& item = items[i];
        const auto& clip = ClipOf(item);
        if (clip && !clip->Contains(point))
            continue;
        if (!item.widget) {
            if (clip)
                return &layers[size_t(item.layer)].panel->GetObject();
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

Rect DrawOrder::ToRoot(const Object& object, const Rect& rect) const {
    glm::mat4 matrix = worldToRoot * object.transform.ToWorld();
    Rect result{glm::vec2(std::numeric_limits<float>::max()), glm::vec2(std::numeric_limits<float>::lowest())};
    for (glm::vec2 corner :
         {rect.min, rect.max, glm::vec2(rect.min.x, rect.max.y), glm::vec2(rect.max.x, rect.min.y)}) {
        glm::vec2 place(matrix * glm::vec4(corner, 0, 1));
        result.min = glm::min(result.min, place);
        result.max = glm::max(result.max, place);
    }
    return result;
}

} // namespace widgets
