#pragma once

#include "game_host/core/GameComponent.h"

namespace games::defense {

/// Marks the target frame on the battlefield. Moves between the borders, and is as wide as the target frame.
class FrameAim : public game_host::GameComponent {
public:
    engine::Ref<engine::Object> boundsViewGO; ///< object that is scaled to the distance between the borders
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
