#pragma once

#include "game_host/core/GameComponent.h"

namespace games::defense {

/// A marker that slides between the borders with the frame, as wide as that is.
class FrameAim : public game_host::GameComponent {
public:
    engine::Ref<engine::Object> boundsViewGO; ///< made as wide as the battlefield
    float boundsViewXScale = 1.1f;
    engine::Ref<engine::Object> targetPosition, leftBorder, rightBorder;

    void SetFrame(int min, int max);

    void OnGameEntered() override;
    void OnGameFrame(float) override;

private:
    float left = 0;
    float width = 0;

    BOOST_DESCRIBE_CLASS(FrameAim, (GameComponent),
                         (boundsViewGO, boundsViewXScale, targetPosition, leftBorder, rightBorder), (), ())
};

} // namespace games::defense
