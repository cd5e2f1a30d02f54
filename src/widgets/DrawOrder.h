#pragma once

#include "widgets/Panel.h"
#include "widgets/Widget.h"

namespace widgets {

/// The widgets of a screen in drawing order. A panel's own widgets come before the panels inside it. Within a panel,
/// widgets are ordered by depth, then by their order in the scene.
class DrawOrder {
public:
    struct Item {
        Widget* widget; ///< null if the item is the touch area of a whole panel
        int layer; ///< index of the item's panel in `layers`; 0 if the item isn't in a panel
        int depth;
        int order;
        float inheritedAlpha; ///< product of the alphas of all widgets and panels that contain this item
    };

    /// Lists the active widgets of `root` and its descendants, and updates their positions and sizes.
    void Collect(engine::Object& root);

    const std::vector<Item>& Items() const { return items; } ///< in drawing order; the topmost widget is last
    /// Returns the item's clip rectangle in layout units, or nullopt if the item isn't clipped.
    const std::optional<engine::Rect>& ClipOf(const Item& item) const { return layers[size_t(item.layer)].clip; }
    /// Returns the topmost object with a collider at this point, or null. Ignores objects that are clipped at this
    /// point, but not transparent ones.
    engine::Object* HitTest(glm::vec3 worldPoint) const;

    // The local coordinates of the root object are layout units, counted from the middle of the screen.

    const engine::Rect& RootRect() const { return rootRect; } ///< the screen's rectangle
    const glm::mat4& WorldToRoot() const { return worldToRoot; }
    engine::Rect ToRoot(const engine::Object& object, const engine::Rect& rect) const;

private:
    struct Layer {
        Panel* panel = nullptr;
        int depth = 0;
        int parent = -1; ///< index of the layer that contains this one, or -1
        int level = 0; ///< number of layers that contain this one
        int rank = 0; ///< position in the drawing order; the topmost layer has the highest rank
        std::optional<engine::Rect> clip; ///< clip rectangle in layout units; nullopt if the layer isn't clipped
    };

    void CollectSubtree(engine::Object& object, int layer, float alpha);
    int AddLayer(Panel& panel, int parent);
    void RankLayers();
    bool IsLayerDrawnBefore(int a, int b) const;
    void Sort();

    std::vector<Layer> layers;
    std::vector<int> rankedLayers; ///< indices of the layers in drawing order; the topmost is last
    std::vector<Item> items;
    engine::Rect rootRect;
    glm::mat4 worldToRoot{1};
    unsigned pass = 0; ///< number of the current layout pass; each area is laid out once per pass
};

} // namespace widgets
