#pragma once

#include "game_host/core/GameComponent.h"

namespace games::defense {

/// A crosshair that moves up and down to show the player's value relative to the target frame (the range that this
/// value must reach). Shows `greenCrosshair` while the value is in the target frame, and `redCrosshair` otherwise. The
/// scenes draw them in gold and pale blue, despite their names.
class AimTargetMovable : public game_host::GameComponent {
public:
    /// Distance, in the parent's coordinates, that the crosshair moves up or down when the player's value is at an edge
    /// of the target frame. The distance is twice as large at 0 % and 100 %.
    float outerOffset = 55;
    float smoothTime = 0.2f; ///< approximate time in seconds until the crosshair reaches a new position
    engine::Ref<engine::Object> redCrosshair, greenCrosshair;

    void OnCreated() override { originPosition = GetTransform().LocalPosition(); }
    void OnGamePauseChanged(bool isPaused) override { isPause = isPaused; }
    void OnGameTick(float seconds) override;

private:
    /// Returns the position of the player's value relative to the range from `bottom` to `top`: -1 at `bottom`, 1 at
    /// `top`, -2 if the value is 0 %, and 2 if it is 100 %.
    static float CalculateOffset(float value, float bottom, float top);

    bool isPause = true;
    float velocityMove = 0;
    glm::vec3 originPosition{0};

    BOOST_DESCRIBE_CLASS(AimTargetMovable, (GameComponent), (outerOffset, smoothTime, redCrosshair, greenCrosshair), (),
                         ())
};

} // namespace games::defense
