#pragma once

#include "engine/scene/World.h"
#include "games/space/models/DevicesReady.h"

namespace games::space {

/// The game's own counters for achievements.
enum class AchieveCustomCounters { EnemyKill = 0, ObstacleKill = 1, DefendedFromShoot = 2, DefendedFromObstacle = 3 };

// What everything that flies here asks of the session and of the screen.

bool IsFighting(); ///< shots are fired: the game runs, without a pause, and what is played counts
void Count(AchieveCustomCounters counter); ///< one more

float LeftBorder(); ///< where things have left the screen
float RightBorder(); ///< where they come from

/// A copy of an effect in the place of an object, beside it.
void LeaveEffect(engine::Object* effect, const engine::Object& where);

} // namespace games::space
