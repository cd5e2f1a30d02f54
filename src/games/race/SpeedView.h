#pragma once

#include "engine/render/Camera.h"
#include "games/race/GameBehaviour.h"

namespace games::race {

/// Widens what the camera on its object sees, the faster the player drives.
class SpeedView : public GameBehaviour {
public:
    float from = 50, to = 66; ///< degrees: standing, and at twice the highest speed
    float smoothTime = 0.8f;

    void OnUpdate(float seconds) override;

private:
    float velocity = 0;

    BOOST_DESCRIBE_CLASS(SpeedView, (GameBehaviour), (from, to, smoothTime), (), ())
};

} // namespace games::race
