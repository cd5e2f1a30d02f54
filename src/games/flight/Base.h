#pragma once

#include "game_host/core/GameComponent.h"
#include "game_host/core/PlayerManager.h"
#include "game_host/settings/PlanesConfigData.h"

namespace games::flight {

/// Base of everything that flies: crafts, and the objects that they collide with.
class Base : public game_host::GameComponent {
public:
    using EntityType = game_host::EEntityType;

    EntityType Type = EntityType::None; ///< determines how many points it gives or takes

    /// Returns the game time at which an object that appears now and moves at this speed reaches the craft.
    static double CalculateObstacleTime(double timeNow, float currentSpeed);

protected:
    static const game_host::PlanesConfigData& Config();
    static game_host::PlayerManager& Score();

private:
    BOOST_DESCRIBE_CLASS(Base, (GameComponent), (Type), (), ())
};

/// Makes the object move to the left.
void FlyLeft(engine::Object& object, float speed);

} // namespace games::flight
