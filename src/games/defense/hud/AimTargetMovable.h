#pragma once

#include "game_host/core/GameComponent.h"

namespace games::defense {

/// The crosshair. It is green while the player's value is in the target frame, otherwise red. It moves up and down to
/// show the position of this value relative to the target frame.
class AimTargetMovable : public game_host::GameComponent {
public:
    /// Distance, in the parent's coordinates, by which the crosshair is moved up or down if the player's value is on a
    /// border of the target frame. At 0 % and 100 %, the distance is twice as large.
    float outerOffset = 55;
    float smoothTime = 0.2f; ///< approximate time in seconds until the crosshair reaches a new position
    engine::Ref<engine::Object> redCrosshair, greenCrosshair;

    void OnCreated() override { originPosition = GetTransform().LocalPosition(); }
    void OnGamePauseChanged(bool isPaused) override { isPause = isPaused; }
    void OnGameTick(float seconds) override;

private:
    /// Returns the value's position relative to the target frame: -1 and 1 on its borders, -2 if the value is 0 %, and
    /// 2 if it is 100 %.
    static float CalculateOffset(float value, float bottom, float top);

    bool isPause = true;
    float velocityMove = 0;
    glm::vec3 originPosition{0};

    BOOST_DESCRIBE_CLASS(AimTargetMovable, (GameComponent), (outerOffset, smoothTime, redCrosshair, greenCrosshair), (),
                         ())
};

} // namespace games::defense
