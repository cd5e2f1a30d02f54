#pragma once

#include "game_host/core/GameComponent.h"

namespace games::defense {

/// A marker that moves between the borders with the target frame, and is as wide as the frame.
class FrameAim : public game_host::GameComponent {
public:
    engine::Ref<engine::Object> boundsViewGO; ///< scaled to the width of the battlefield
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
