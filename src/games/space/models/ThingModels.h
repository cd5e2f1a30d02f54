#pragma once

#include "framework/core/Model.h"
#include "games/space/models/SpaceConfig.h"

namespace games::space {

/// Health of a hostile ship, and the points for destroying it.
class ModelHostile : public framework::core::Model {
public:
    int Points() const { return SpaceConfig().HostilePoints; }
    float ShootTime() const { return SpaceConfig().HostileShotTime; } ///< seconds between shots
    bool IsDead() const { return currentDamage <= 0; }

    void ApplyDamage(int damage) { currentDamage -= damage; }
    void Reset() { currentDamage = SpaceConfig().HostileMaxDamage; }

private:
    int currentDamage = SpaceConfig().HostileMaxDamage; ///< damage that the ship can still take
};

/// Points and damage of an asteroid. It does as much damage as a hostile ship's bullet.
class ModelAsteroid : public framework::core::Model {
public:
    int Points() const { return SpaceConfig().ObstaclePoints; }
    int Damage() const { return SpaceConfig().HostileDamage; }
};

class ModelHealer : public framework::core::Model {
public:
    int Speed() const { return SpaceConfig().HealerSpeed; }
    int Aid() const { return SpaceConfig().HealerAid; }
};

/// Empty, because a probe has no data of its own.
class ModelProbe : public framework::core::Model {};

} // namespace games::space
