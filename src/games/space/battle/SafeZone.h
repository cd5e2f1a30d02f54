#pragma once

#include "game_host/core/GameComponent.h"
#include "games/space/battle/Probe.h"

namespace games::space {

/// Marks the part of a lane in which the ship's shield is up, now or `ahead` seconds later. The mesh on this object
/// must be one unit wide.
class SafeZone : public game_host::GameComponent {
public:
    engine::Ref<Probe> probe; ///< the probe on that lane
    float ahead = 0; ///< seconds; 0 shows the current target frame
    float smoothTime = 0.3f;

    void OnGameTick(float seconds) override;

private:
    float left = 0, right = 0;
    float leftSpeed = 0, rightSpeed = 0;

    BOOST_DESCRIBE_CLASS(SafeZone, (GameComponent), (probe, ahead, smoothTime), (), ())
};

} // namespace games::space
