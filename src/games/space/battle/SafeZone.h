#pragma once

#include "game_host/core/GameComponent.h"
#include "games/space/battle/Probe.h"

namespace games::space {

/// Marks the safe zone of a player's ship: the positions that correspond to the range that the player's value must
/// reach. The ship's shield is up while the ship is in this zone. The mesh on this object must be one unit wide.
class SafeZone : public game_host::GameComponent {
public:
    engine::Ref<Probe> probe; ///< provides the ship whose safe zone is marked
    /// The range that the player's value must reach changes during the game. This object marks the range that will
    /// apply in this many seconds; 0 marks the current one.
    float ahead = 0;
    float smoothTime = 0.3f;

    void OnGameTick(float seconds) override;

private:
    float left = 0, right = 0;
    float leftSpeed = 0, rightSpeed = 0;

    BOOST_DESCRIBE_CLASS(SafeZone, (GameComponent), (probe, ahead, smoothTime), (), ())
};

} // namespace games::space
