#pragma once

#include "game_host/core/GameComponent.h"
#include "game_host/settings/DefenseConfigData.h"
#include "games/defense/field/MageInitialize.h"

namespace games::defense {

/// Base of components that read the game's settings or change the player's points.
class DefenseComponent : public game_host::GameComponent {
protected:
    static const game_host::DefenseConfigData& Config();
    /// Adds points. Ignores losses while the devices aren't ready, but not gains, as the spell may have been cast
    /// before. The total never falls below 0.
    static void ChangePoints(float by);

private:
    BOOST_DESCRIBE_CLASS(DefenseComponent, (GameComponent), (), (), ())
};

} // namespace games::defense
