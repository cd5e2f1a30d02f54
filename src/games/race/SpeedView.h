#pragma once

#include "engine/render/Camera.h"
#include "games/race/GameBehaviour.h"

namespace games::race {

/// Widens the camera's field of view as the player's car gets faster.
class SpeedView : public GameBehaviour {
public:
    float from = 50, to = 66; ///< field of view in degrees, at speed 0 and at twice the highest speed
    float smoothTime = 0.8f;

    void OnUpdate(float seconds) override;

private:
    float velocity = 0;

    BOOST_DESCRIBE_CLASS(SpeedView, (GameBehaviour), (from, to, smoothTime), (), ())
};

} // namespace games::race
