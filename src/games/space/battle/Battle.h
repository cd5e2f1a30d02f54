#pragma once

#include "engine/scene/World.h"
#include "games/space/models/DevicesReady.h"

namespace games::space {

/// The game's own counters for achievements.
enum class AchieveCustomCounters { EnemyKill = 0, ObstacleKill = 1, DefendedFromShoot = 2, DefendedFromObstacle = 3 };

// What all flying objects need to know about the session and the screen.

bool IsFighting(); ///< whether ships fire: the game isn't paused, and the devices are ready
void Count(AchieveCustomCounters counter); ///< adds one to the counter

float LeftBorder(); ///< x at which objects have left the screen
float RightBorder(); ///< x at which objects appear

/// Creates a copy of an effect at an object's position, with the same parent.
void LeaveEffect(engine::Object* effect, const engine::Object& where);

} // namespace games::space
