#pragma once

#include "engine/render/Camera.h"
#include "games/race/GameBehaviour.h"

namespace games::race {

/// Widens the view of the camera on its object with the speed of the player's car.
class SpeedView : public GameBehaviour {
public:
    float from = 50, to = 66; ///< degrees, at speed 0 and at twice the highest speed
    float smoothTime = 0.8f;

    void OnUpdate(float seconds) override;

private:
    float velocity = 0;

    BOOST_DESCRIBE_CLASS(SpeedView, (GameBehaviour), (from, to, smoothTime), (), ())
};

} // namespace games::race
