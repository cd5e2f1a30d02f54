#pragma once

#include "widgets/Panel.h"
#include "widgets/Widget.h"

namespace widgets {

/// All that shows on a screen, in the order in which it is drawn: by panels, each with those that lie in it, then by
/// depth, then as the scene has it.
class DrawOrder {
public:
    struct Item {
        Widget* widget; ///< none for a panel that takes touches itself
        int layer;
        int depth;
        int order;
        float inheritedAlpha; ///< of all above
    };

    /// Passes through all that is active below the screen's object, parents first, and brings its places up to date.
    void Collect(engine::Object& root);

    const std::vector<Item>& Items() const { return items; } ///< the uppermost last
    /// What its panel leaves of the screen; none for all of it.
    const std::optional<engine::Rect>& ClipOf(const Item& item) const { return layers[size_t(item.layer)].clip; }
    /// What takes a touch there: the uppermost collider, only where its panel shows it.
    engine::Object* HitTest(glm::vec3 worldPoint) const;

    const engine::Rect& Screen() const { return screen; } ///< in its own units
    const glm::mat4& FromWorld() const { return fromWorld; }
    engine::Rect ToScreen(const engine::Object& object, const engine::Rect& rect) const;

private:
    struct Layer {
        Panel* panel = nullptr;
        int depth = 0;
        int parent = -1; ///< the panel that it lies in
        int level = 0; ///< how many it lies in
        int rank = 0; ///< its place among all
        std::optional<engine::Rect> clip; ///< in the screen's units
    };

    void Visit(engine::Object& object, int layer, float alpha);
    int AddLayer(Panel& panel, int parent);
    void RankLayers();
    bool IsBefore(int a, int b) const;
    void Sort();

    std::vector<Layer> layers;
    std::vector<int> ranked; ///< the layers, the uppermost last
    std::vector<Item> items;
    engine::Rect screen;
    glm::mat4 fromWorld{1};
    unsigned pass = 0; ///< of the layout
};

} // namespace widgets
