#pragma once

#include "widgets/Panel.h"
#include "widgets/Widget.h"

namespace widgets {

/// The widgets of a screen in drawing order. A panel's own widgets come before the panels inside it. Within a panel,
/// widgets are ordered by depth, then by their order in the scene.
class DrawOrder {
public:
    struct Item {
        Widget* widget; ///< null if the item is a panel that receives touches itself
        int layer;
        int depth;
        int order;
        float inheritedAlpha; ///< product of the alphas of all parents and panels
    };

    /// Lists all active widgets below the screen's object and updates their layout, parents first.
    void Collect(engine::Object& root);

    const std::vector<Item>& Items() const { return items; } ///< in drawing order; the topmost widget is last
    /// Returns the rectangle to which the item is clipped, in the screen's units, or nullopt if it isn't clipped.
    const std::optional<engine::Rect>& ClipOf(const Item& item) const { return layers[size_t(item.layer)].clip; }
    /// Returns the object that a touch at this point hits, or null. This is the topmost object with a collider that
    /// isn't clipped there.
    engine::Object* HitTest(glm::vec3 worldPoint) const;

    const engine::Rect& Screen() const { return screen; } ///< the screen's rectangle, in units
    const glm::mat4& FromWorld() const { return fromWorld; }
    engine::Rect ToScreen(const engine::Object& object, const engine::Rect& rect) const;

private:
    struct Layer {
        Panel* panel = nullptr;
        int depth = 0;
        int parent = -1; ///< index of the layer that contains this one, or -1
        int level = 0; ///< number of layers that contain this one
        int rank = 0; ///< index of this layer in `ranked`
        std::optional<engine::Rect> clip; ///< the visible rectangle, in the screen's units
    };

    void Visit(engine::Object& object, int layer, float alpha);
    int AddLayer(Panel& panel, int parent);
    void RankLayers();
    bool IsBefore(int a, int b) const;
    void Sort();

    std::vector<Layer> layers;
    std::vector<int> ranked; ///< indices of the layers in drawing order; the topmost is last
    std::vector<Item> items;
    engine::Rect screen;
    glm::mat4 fromWorld{1};
    unsigned pass = 0; ///< number of the current layout pass, for Area::Settle()
};

} // namespace widgets
