#pragma once

#include "game_host/core/GameComponent.h"
#include "games/space/battle/Probe.h"

namespace games::space {

/// Marks the target frame on the lane of a player's ship. The ship's shield is up while the ship is inside the current
/// target frame. The mesh on this object must be one unit wide.
class SafeZone : public game_host::GameComponent {
public:
    engine::Ref<Probe> probe; ///< provides the ship whose lane is marked
    float ahead = 0; ///< how many seconds in advance the target frame is shown; 0 shows the current one
    float smoothTime = 0.3f;

    void OnGameTick(float seconds) override;

private:
    float left = 0, right = 0;
    float leftSpeed = 0, rightSpeed = 0;

    BOOST_DESCRIBE_CLASS(SafeZone, (GameComponent), (probe, ahead, smoothTime), (), ())
};

} // namespace games::space
