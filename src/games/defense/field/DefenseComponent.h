#pragma once

#include "game_host/core/GameComponent.h"
#include "game_host/settings/DefenseConfigData.h"
#include "games/defense/field/MageInitialize.h"

namespace games::defense {

/// Base class of components that read the game's settings or change the player's points.
class DefenseComponent : public game_host::GameComponent {
protected:
    static const game_host::DefenseConfigData& Config();
    /// Adds `by` to the player's points, which never fall below 0. While the devices aren't ready, losses are ignored.
    /// Gains still count, because the spell that earned them may have been cast while the devices were ready.
    static void ChangePoints(float by);

private:
    BOOST_DESCRIBE_CLASS(DefenseComponent, (GameComponent), (), (), ())
};

} // namespace games::defense
