#pragma once

#include "records/ParsedData.h"

#include <vector>

namespace game_host {

/// Range of the player's points in a level. The next level begins at `max` points, and the previous one returns below
/// `min` points. If `min` is lower than the previous level's `max`, the player can lose a few points first.
struct MinMaxPoints {
    int min = 0;
    int max = 0;

    BOOST_DESCRIBE_CLASS(MinMaxPoints, (), (min, max), (), ())
};

/// Settings of a defense game. Times are in seconds.
struct DefenseConfigData : records::ParsedData {
    float EnemyMoveSpeed = 0;
    float SpawnRate = 0;
    float AddedPoint = 0;
    float ReducePoint = 0;
    float SunriceTime = 0;
    float SunsetTime = 0;
    float MaxSunLightIntensity = 0;
    float MaxMoonLightIntensity = 0;
    float TimeMultiplayer = 0; ///< not used: the scene's TimeController determines how fast time passes
    float StartTime = 0; ///< not used: the scene's TimeController determines the time of day at the start
    bool OverrideLevelPoints = false; ///< not used: the dragon hunt always applies LevelPoints, other games never do
    std::vector<MinMaxPoints> LevelPoints;

    BOOST_DESCRIBE_CLASS(DefenseConfigData, (ParsedData),
                         (EnemyMoveSpeed, SpawnRate, AddedPoint, ReducePoint, SunriceTime, SunsetTime,
                          MaxSunLightIntensity, MaxMoonLightIntensity, TimeMultiplayer, StartTime, OverrideLevelPoints,
                          LevelPoints),
                         (), ())
};

struct DragonHuntConfigData : DefenseConfigData {
    float ShootDelay = 0;
    float MaxScopeRotateAngle = 0;
    float ScopeRotateTime = 0;
    float AllScopeScale = 0;
    float ScopeScaleDefault = 0;
    float ScopeScaleMin = 0;
    float CircleScopeSize = 0;
    float CircleScopeRange = 0;
    float ScopeChargeStrength = 0;
    float ScopeAttenuationStrength = 0;
    float WeaponAnimationOffset = 0;

    BOOST_DESCRIBE_CLASS(DragonHuntConfigData, (DefenseConfigData),
                         (ShootDelay, MaxScopeRotateAngle, ScopeRotateTime, AllScopeScale, ScopeScaleDefault,
                          ScopeScaleMin, CircleScopeSize, CircleScopeRange, ScopeChargeStrength,
                          ScopeAttenuationStrength, WeaponAnimationOffset),
                         (), ())
};

} // namespace game_host
