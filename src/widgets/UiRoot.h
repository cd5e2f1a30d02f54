#pragma once

#include "widgets/DrawBatches.h"

namespace widgets {

/// The screen that all widgets below this object stand on: as large as the display, its origin in the middle. It lays
/// them out, draws them over everything else, and knows what is under a finger.
///
/// Its units are such that 750 x 1334 always fit: a longer display has more of them along, a broader one across.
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
    int FillCount() const { return batches.FillCount(); } ///< widgets that were filled anew for the last picture

    void OnEnabled() override;
    void OnDisabled() override;

private:
    void DrawFrame();

    DrawOrder order;
    DrawBatches batches;

    BOOST_DESCRIBE_CLASS(UiRoot, (Widget), (), (), ())
};

} // namespace widgets
