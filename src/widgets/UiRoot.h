#pragma once

#include "widgets/DrawBatches.h"

namespace widgets {

/// The root of a UI screen. It is as large as the display, and its origin is in the middle. Lays out the widgets below
/// it, draws them over the scene, and finds the widget under a finger.
///
/// Layout units are scaled so that a rectangle of 750 x 1334 units just fits on the display, or 1334 x 750 units if the
/// display is wider than high. If the display has another aspect ratio, its width or height is larger than that.
class UiRoot : public Widget {
public:
    static constexpr int shortSide = 750, longSide = 1334; ///< minimum size of the display, in layout units

    /// Returns the enabled roots, the topmost last.
    static const std::vector<UiRoot*>& All();
    /// Returns the number of layout units per display pixel.
    static float PixelSizeAdjustment();
    static glm::vec2 ScreenUnits();

    glm::vec3 ScreenToWorld(glm::vec2 pixels) const; ///< converts a position in pixels from the lower left
    glm::vec2 WorldToViewport(glm::vec3 point) const; ///< returns the position on the screen, 0..1 from the lower left
    glm::vec3 ViewportToWorld(glm::vec2 place) const;

    void Layout(); ///< updates all positions and sizes now instead of in the next frame
    void Draw(engine::Canvas& canvas);
    /// Returns the topmost object with a collider at this point, or null. Ignores objects that are clipped at this
    /// point.
    engine::Object* HitTest(glm::vec3 worldPoint);
    /// Returns the number of widgets whose geometry was rebuilt for the last frame.
    int FillCount() const { return batches.FillCount(); }

    void OnEnabled() override;
    void OnDisabled() override;

private:
    void DrawFrame();

    DrawOrder order;
    DrawBatches batches;

    BOOST_DESCRIBE_CLASS(UiRoot, (Widget), (), (), ())
};

} // namespace widgets
