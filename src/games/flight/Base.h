#pragma once

#include "game_host/core/GameComponent.h"
#include "game_host/core/PlayerManager.h"
#include "game_host/settings/PlanesConfigData.h"

namespace games::flight {

/// Base class of components in the flying games. Provides the game's settings and the player's points.
class Base : public game_host::GameComponent {
public:
    using EntityType = game_host::EntityType;

    EntityType Type = EntityType::None; ///< kind of object, which determines how many points the player gains or loses

    /// Returns the game time at which an object that appears now and moves at this speed reaches the craft.
    static double CalculateObstacleTime(double timeNow, float currentSpeed);

protected:
    static const game_host::PlanesConfigData& Config();
    static game_host::PlayerManager& Score();

private:
    BOOST_DESCRIBE_CLASS(Base, (GameComponent), (Type), (), ())
};

/// Starts moving the object to the left, at `speed` units per second.
void StartFlyingLeft(engine::Object& object, float speed);

} // namespace games::flight
