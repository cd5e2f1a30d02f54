#pragma once

#include "game_host/core/GameComponent.h"
#include "game_host/settings/DefenseConfigData.h"
#include "games/defense/field/MageInitialize.h"

namespace games::defense {

/// Base of what reads the game's settings or changes its points.
class DefenseComponent : public game_host::GameComponent {
protected:
    static const game_host::DefenseConfigData& Config();
    /// While the sensor isn't ready nobody loses any, but a spell that was cast before still brings its own. There are
    /// never fewer than none.
    static void ChangePoints(float by);

private:
    BOOST_DESCRIBE_CLASS(DefenseComponent, (GameComponent), (), (), ())
};

} // namespace games::defense
