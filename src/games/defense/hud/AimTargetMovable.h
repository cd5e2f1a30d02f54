#pragma once

#include "game_host/core/GameComponent.h"

namespace games::defense {

/// The crosshair. It is green while the value is in the target frame, otherwise red. Its height shows the position of
/// the value relative to the target frame.
class AimTargetMovable : public game_host::GameComponent {
public:
    float outerOffset = 55; ///< vertical offset at the border of the target frame; doubled at the ends of the scale
    float smoothTime = 0.2f; ///< seconds
    engine::Ref<engine::Object> redCrosshair, greenCrosshair;

    void OnCreated() override { originPosition = GetTransform().LocalPosition(); }
    void OnGamePauseChanged(bool isPaused) override { isPause = isPaused; }
    void OnGameTick(float seconds) override;

private:
    /// Returns the value's position relative to the target frame: -1 and 1 are its borders, -2 and 2 the ends of the
    /// scale.
    static float CalculateOffset(float value, float bottom, float top);

    bool isPause = true;
    float velocityMove = 0;
    glm::vec3 originPosition{0};

    BOOST_DESCRIBE_CLASS(AimTargetMovable, (GameComponent), (outerOffset, smoothTime, redCrosshair, greenCrosshair), (),
                         ())
};

} // namespace games::defense
