#pragma once

#include "engine/scene/World.h"
#include "games/space/models/DevicesReady.h"

namespace games::space {

/// Events that the space game counts for achievements.
enum class AchieveCustomCounters { EnemyKill = 0, ObstacleKill = 1, DefendedFromShoot = 2, DefendedFromObstacle = 3 };

// Helper functions for all flying objects.

bool CanFire(); ///< returns true if the game isn't paused and the devices are ready
void Count(AchieveCustomCounters counter); ///< increments an achievement counter

float DespawnX(); ///< returns the x coordinate beyond which objects have left the screen
float SpawnX(); ///< returns the x coordinate at which new objects appear

/// Creates a copy of an effect at an object's position. The copy has the same parent as the object.
void SpawnEffect(engine::Object* effect, const engine::Object& where);

} // namespace games::space
