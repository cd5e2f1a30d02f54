#pragma once

#include "game_host/core/GameComponent.h"
#include "games/space/battle/Probe.h"

namespace games::space {

/// Covers the part of a lane in which the shield is up, now or some seconds later. Its mesh must be one unit wide.
class SafeZone : public game_host::GameComponent {
public:
    engine::Ref<Probe> probe; ///< the probe on that lane
    float ahead = 0; ///< seconds
    float smoothTime = 0.3f;

    void OnGameTick(float seconds) override;

private:
    float left = 0, right = 0;
    float leftSpeed = 0, rightSpeed = 0;

    BOOST_DESCRIBE_CLASS(SafeZone, (GameComponent), (probe, ahead, smoothTime), (), ())
};

} // namespace games::space
