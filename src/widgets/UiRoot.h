#pragma once

#include "engine/render/Canvas.h"
#include "widgets/Panel.h"
#include "widgets/Widget.h"

namespace widgets {

/// The screen that all widgets below this object stand on: as large as the display, its origin in the middle. It lays
/// them out, draws them over everything else, and knows what is under a finger.
///
/// Its units are such that 750 x 1334 always fit: a longer display has more of them along, a broader one across.
///
///     <object name="ui"><UiRoot/> … </object>
class UiRoot : public Widget {
public:
    static constexpr int shortSide = 750, longSide = 1334; ///< of the display, in units, at least

    /// Those on the screen, the uppermost last.
    static const std::vector<UiRoot*>& All();
    /// Units to a pixel of the display.
    static float PixelSizeAdjustment();
    static glm::vec2 ScreenUnits();

    glm::vec3 ScreenToWorld(glm::vec2 pixels) const; ///< pixels from the lower left
    glm::vec2 WorldToViewport(glm::vec3 point) const; ///< 0..1 across the screen
    glm::vec3 ViewportToWorld(glm::vec2 place) const;

    void Layout(); ///< brings all places and sizes up to date; every frame does
    void Draw(engine::Canvas& canvas);
    /// What takes a touch there: the uppermost collider, only where its panel shows it.
    engine::Object* HitTest(glm::vec3 worldPoint);

    void OnEnabled() override;
    void OnDisabled() override;

    int fillCount = 0; ///< widgets that were filled anew for the last picture

private:
    struct Layer {
        Panel* panel = nullptr;
        int depth = 0;
        std::optional<engine::Rect> clip; ///< in this object's units
    };
    struct Item {
        Widget* widget; ///< none for the panel itself
        int layer;
        int depth;
        int order;
        float inheritedAlpha;
    };

    void DrawFrame();
    void Collect();
    void Visit(engine::Object& object, int layer, float alpha);
    int AddLayer(Panel& panel, int parent);
    engine::Rect ToRoot(const engine::Object& object, const engine::Rect& rect) const;
    bool IsVisible(const Item& item) const;
    void FillChanged();
    uint64_t Signature() const;
    void MakeRuns();
    engine::QuadRun& RunFor(const Item& item);

    std::vector<Layer> layers;
    std::vector<Item> items, visible;
    std::vector<engine::QuadRun> runs; ///< only the first `runCount` are in use
    std::vector<const engine::QuadRun*> shown;
    size_t runCount = 0;
    unsigned pass = 0; ///< of the layout
    uint64_t drawnSignature = 0;
    glm::mat4 fromWorld{1};
    engine::Rect view;

    BOOST_DESCRIBE_CLASS(UiRoot, (Widget), (), (), ())
};

} // namespace widgets
