#pragma once

#include "widgets/Panel.h"
#include "widgets/Widget.h"

namespace widgets {

/// The widgets of a screen in drawing order: by panel, each followed by the panels inside it, then by depth, then by
/// their order in the scene.
class DrawOrder {
public:
    struct Item {
        Widget* widget; ///< null for a panel that takes touches itself
        int layer;
        int depth;
        int order;
        float inheritedAlpha; ///< the alphas of all parents and panels, multiplied
    };

    /// Lists all active widgets below the screen's object and updates their layout, parents first.
    void Collect(engine::Object& root);

    const std::vector<Item>& Items() const { return items; } ///< in drawing order, the topmost last
    /// Returns the part of the screen that the item's panel shows, or nullopt for all of it.
    const std::optional<engine::Rect>& ClipOf(const Item& item) const { return layers[size_t(item.layer)].clip; }
    /// Returns the object that takes a touch at this point, or null: the topmost collider that isn't clipped there.
    engine::Object* HitTest(glm::vec3 worldPoint) const;

    const engine::Rect& Screen() const { return screen; } ///< in the screen's own units
    const glm::mat4& FromWorld() const { return fromWorld; }
    engine::Rect ToScreen(const engine::Object& object, const engine::Rect& rect) const;

private:
    struct Layer {
        Panel* panel = nullptr;
        int depth = 0;
        int parent = -1; ///< index of the layer that contains it
        int level = 0; ///< number of layers that contain it
        int rank = 0; ///< its position in `ranked`
        std::optional<engine::Rect> clip; ///< in the screen's units
    };

    void Visit(engine::Object& object, int layer, float alpha);
    int AddLayer(Panel& panel, int parent);
    void RankLayers();
    bool IsBefore(int a, int b) const;
    void Sort();

    std::vector<Layer> layers;
    std::vector<int> ranked; ///< indices of the layers, the topmost last
    std::vector<Item> items;
    engine::Rect screen;
    glm::mat4 fromWorld{1};
    unsigned pass = 0; ///< number of the layout pass
};

} // namespace widgets
