#pragma once

#include "game_host/core/GameComponent.h"
#include "game_host/core/PlayerManager.h"
#include "game_host/settings/PlanesConfigData.h"

namespace games::flight {

/// Base of all that flies: crafts, and what they meet.
class Base : public game_host::GameComponent {
public:
    using EntityType = game_host::EEntityType;

    EntityType Type = EntityType::None; ///< tells what it takes or gives

    /// The game time at which something that comes in now at this speed reaches the craft.
    static double CalculateObstacleTime(double timeNow, float currentSpeed);

protected:
    static const game_host::PlanesConfigData& Config();
    static game_host::PlayerManager& Score();

private:
    BOOST_DESCRIBE_CLASS(Base, (GameComponent), (Type), (), ())
};

/// Lets the object move to the left from now on.
void FlyLeft(engine::Object& object, float speed);

} // namespace games::flight
