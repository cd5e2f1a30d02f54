#pragma once

#include "framework/core/Model.h"
#include "games/space/models/SpaceConfig.h"

namespace games::space {

/// What a hostile ship can take, and what it is worth.
class ModelHostile : public framework::core::Model {
public:
    int Points() const { return SpaceConfig().HostilePoints; }
    float ShootTime() const { return SpaceConfig().HostileShotTime; } ///< seconds from shot to shot
    bool IsDead() const { return currentDamage <= 0; }

    void ApplyDamage(int damage) { currentDamage -= damage; }
    void Reset() { currentDamage = SpaceConfig().HostileMaxDamage; }

private:
    int currentDamage = SpaceConfig().HostileMaxDamage; ///< what it can still take
};

/// An asteroid hits as hard as a hostile ship's bullet.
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

/// A probe has nothing of its own.
class ModelProbe : public framework::core::Model {};

} // namespace games::space
