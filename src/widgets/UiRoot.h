#pragma once

#include "widgets/DrawBatches.h"

namespace widgets {

/// The root of a UI screen, as large as the display and with its origin in the middle. Lays out the widgets below it,
/// draws them over the scene, and finds the one under a finger.
///
/// The units are scaled so that 750 x 1334 always fit. A longer or wider display has more units in that direction.
class UiRoot : public Widget {
public:
    static constexpr int shortSide = 750, longSide = 1334; ///< minimum size of the display, in units

    /// Returns the enabled roots, the topmost last.
    static const std::vector<UiRoot*>& All();
    /// Returns the units per pixel of the display.
    static float PixelSizeAdjustment();
    static glm::vec2 ScreenUnits();

    glm::vec3 ScreenToWorld(glm::vec2 pixels) const; ///< converts a position in pixels from the lower left
    glm::vec2 WorldToViewport(glm::vec3 point) const; ///< returns the position on the screen, 0..1 from the lower left
    glm::vec3 ViewportToWorld(glm::vec2 place) const;

    void Layout(); ///< updates all positions and sizes now instead of in the next frame
    void Draw(engine::Canvas& canvas);
    /// Returns the object that a touch at this point hits, or null. This is the topmost object with a collider that
    /// isn't clipped there.
    engine::Object* HitTest(glm::vec3 worldPoint);
    int FillCount() const { return batches.FillCount(); } ///< number of widgets that were rebuilt for the last frame

    void OnEnabled() override;
    void OnDisabled() override;

private:
    void DrawFrame();

    DrawOrder order;
    DrawBatches batches;

    BOOST_DESCRIBE_CLASS(UiRoot, (Widget), (), (), ())
};

} // namespace widgets
