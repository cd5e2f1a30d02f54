#pragma once

#include "engine/render/Camera.h"
#include "games/race/GameBehaviour.h"

namespace games::race {

/// Widens the camera's field of view as the player's car gets faster.
class SpeedFieldOfView : public GameBehaviour {
public:
    /// Field of view in degrees: `from` while the car stands still, `to` at the highest speed that a boost can give it.
    float from = 50, to = 66;
    float smoothTime = 0.8f;

    void OnUpdate(float seconds) override;

private:
    float velocity = 0;

    BOOST_DESCRIBE_CLASS(SpeedFieldOfView, (GameBehaviour), (from, to, smoothTime), (), ())
};

} // namespace games::race
