#pragma once

#include "records/ParsedData.h"

#include <vector>

namespace game_host {

/// Kinds of objects in a game, with their numbers in the settings.
enum class EEntityType { None = -1, Big = 0, Heart = 1, Bomb = 3, Small = 25, Middle = 50 };
BOOST_DESCRIBE_ENUM(EEntityType, None, Big, Heart, Bomb, Small, Middle)

/// Points that one kind of object gives or takes.
struct PlanesObstaclePoints {
    EEntityType Type = EEntityType::Big;
    float Points = 0;

    BOOST_DESCRIBE_CLASS(PlanesObstaclePoints, (), (Type, Points), (), ())
};

/// Settings of the plane, the submarine or the bee. Times are in seconds.
struct PlanesConfigData : records::ParsedData {
    float BackgroundUvSpeed = 0;
    float SubmarineSmoothPositionTime = 0; ///< time in which the craft reaches a new height
    float SubmarineSmoothRotationTime = 0; ///< not a time but a speed: higher values turn the craft faster
    float HostileSpawningTime = 0;
    float HostileSpawningFrameCoeff = 0; ///< 1: hostile objects appear next to the target frame; less: farther away
    float HostileObjectsMoveSpeed = 0;
    float HostileObjectsRotationSpeed = 0;
    bool HostileObjectsSinMoving = false;
    float HostileObjectsSinMaxAmplitude = 0;
    float HostileObjectsSinMaxSpeed = 0;
    float HostileOffset = 0;
    float HostileCustomOffset = 0;
    float HostileCustomSpawningTime = 0;
    bool FriendlyObjectsSinMoving = false;
    float FriendlyObjectsSinMaxAmplitude = 0;
    float FriendlyObjectsRotationSpeed = 0;
    float FriendlyObjectsMoveSpeed = 0;
    float FriendlySpawningTime = 0;
    float FriendlySpawningZoneCoeff = 0;
    float FriendlySpawningFrameCoeff = 0;
    float HeartSpawningTime = 0;
    float PointsPerLive = 0;
    std::vector<PlanesObstaclePoints> Damage; ///< points that the player loses for hostile objects
    std::vector<PlanesObstaclePoints> Aid; ///< points that the player gets for friendly objects

    /// Returns the points of the first entry with this type, or 0 if there is none.
    static float GetPointsFor(const std::vector<PlanesObstaclePoints>& points, EEntityType type);

    BOOST_DESCRIBE_CLASS(PlanesConfigData, (ParsedData),
                         (BackgroundUvSpeed, SubmarineSmoothPositionTime, SubmarineSmoothRotationTime,
                          HostileSpawningTime, HostileSpawningFrameCoeff, HostileObjectsMoveSpeed,
                          HostileObjectsRotationSpeed, HostileObjectsSinMoving, HostileObjectsSinMaxAmplitude,
                          HostileObjectsSinMaxSpeed, HostileOffset, HostileCustomOffset, HostileCustomSpawningTime,
                          FriendlyObjectsSinMoving, FriendlyObjectsSinMaxAmplitude, FriendlyObjectsRotationSpeed,
                          FriendlyObjectsMoveSpeed, FriendlySpawningTime, FriendlySpawningZoneCoeff,
                          FriendlySpawningFrameCoeff, HeartSpawningTime, PointsPerLive, Damage, Aid),
                         (), ())
};

/// Settings for the plane, the submarine and the bee, and for other games of this kind.
struct PlanesConfigContainer {
    PlanesConfigData DefaultGame, PlanesGame, SubmarineGame, BeeGame;

    BOOST_DESCRIBE_CLASS(PlanesConfigContainer, (), (DefaultGame, PlanesGame, SubmarineGame, BeeGame), (), ())
};

} // namespace game_host
