#pragma once

#include "game_host/core/GameComponent.h"

namespace games::defense {

/// Marks the target frame (the range that the player's value must reach) on the battlefield. The value 0 is at
/// leftBorder, and 100 is at rightBorder.
class FrameAim : public game_host::GameComponent {
public:
    /// Background that shows the whole range of values. It is stretched from leftBorder to rightBorder.
    engine::Ref<engine::Object> boundsViewGO;
    float boundsViewXScale = 1.1f;
    engine::Ref<engine::Object> targetPosition, leftBorder, rightBorder;

    void SetFrame(int min, int max);

    void OnGameEntered() override;
    void OnGameTick(float) override;

private:
    float left = 0;
    float width = 0;

    BOOST_DESCRIBE_CLASS(FrameAim, (GameComponent),
                         (boundsViewGO, boundsViewXScale, targetPosition, leftBorder, rightBorder), (), ())
};

} // namespace games::defense
