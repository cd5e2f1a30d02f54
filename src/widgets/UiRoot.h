#pragma once

#include "widgets/DrawListBuilder.h"

namespace widgets {

/// The root of a UI screen. It is as large as the display, and its origin is in the middle. Lays out the widgets in
/// its subtree, draws them over the scene, and finds the widget under a finger.
///
/// Layout units are scaled so that a rectangle of 750 x 1334 units (1334 x 750 in landscape) just fits on the display.
/// With other aspect ratios, the display is wider or higher than this rectangle.
class UiRoot : public Widget {
public:
    static constexpr int shortSide = 750, longSide = 1334; ///< size that always fits on the display, in layout units

    /// Returns the enabled roots, the topmost last.
    static const std::vector<UiRoot*>& All();
    static float UnitsPerPixel(); ///< layout units per display pixel
    static glm::vec2 ScreenSizeInUnits();

    // These functions convert positions between the world and the screen. Screen positions count from the lower left
    // corner, in pixels. Viewport positions are 0 at the lower left corner and 1 at the upper right corner.

    glm::vec3 ScreenToWorld(glm::vec2 pixels) const;
    glm::vec2 WorldToViewport(glm::vec3 point) const;
    glm::vec3 ViewportToWorld(glm::vec2 position) const;

    void Layout(); ///< updates all positions and sizes now instead of in the next frame
    void Draw(engine::Canvas& canvas);
    /// Returns the topmost object with a collider at this point, or null. Ignores objects that are clipped at this
    /// point, but not transparent ones.
    engine::Object* HitTest(glm::vec3 worldPoint);
    /// Returns the number of widgets whose geometry was rebuilt for the last frame.
    int RebuiltWidgetCount() const { return drawListBuilder.RebuiltWidgetCount(); }

    void OnEnabled() override;
    void OnDisabled() override;

private:
    void DrawFrame();

    DrawOrder order;
    DrawListBuilder drawListBuilder;

    BOOST_DESCRIBE_CLASS(UiRoot, (Widget), (), (), ())
};

} // namespace widgets
