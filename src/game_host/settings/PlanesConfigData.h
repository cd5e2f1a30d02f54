#pragma once

#include "records/ParsedData.h"

#include <vector>

namespace game_host {

/// Kinds of objects in the flying games. The settings file refers to them by these numbers.
enum class EntityType { None = -1, Big = 0, Heart = 1, Bomb = 3, Small = 25, Middle = 50 };
BOOST_DESCRIBE_ENUM(EntityType, None, Big, Heart, Bomb, Small, Middle)

/// Points that the player gains or loses for one kind of object.
struct PlanesObstaclePoints {
    EntityType Type = EntityType::Big;
    float Points = 0;

    BOOST_DESCRIBE_CLASS(PlanesObstaclePoints, (), (Type, Points), (), ())
};

/// Settings of the plane, submarine or bee game. Times are in seconds.
struct PlanesConfigData : records::ParsedData {
    float BackgroundUvSpeed = 0;
    float SubmarineSmoothPositionTime = 0; ///< time in which the craft reaches a new height
    float SubmarineSmoothRotationTime = 0; ///< not a time but a speed: higher values turn the craft faster
    float HostileSpawningTime = 0;
    /// Height at which hostile objects appear: from 0 (upper or lower edge of the screen) to 1 (directly above or below
    /// the heights at which the player should fly).
    float HostileSpawningFrameCoeff = 0;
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
    std::vector<PlanesObstaclePoints> Damage; ///< points lost in a collision with each kind of hostile object
    std::vector<PlanesObstaclePoints> Aid; ///< points gained by collecting each kind of friendly object

    /// Returns the points of the first entry with this type, or 0 if there is none.
    static float GetPointsFor(const std::vector<PlanesObstaclePoints>& points, EntityType type);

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

/// Settings of the plane, submarine and bee games. Other games use `DefaultGame`.
struct PlanesConfigContainer {
    PlanesConfigData DefaultGame, PlanesGame, SubmarineGame, BeeGame;

    BOOST_DESCRIBE_CLASS(PlanesConfigContainer, (), (DefaultGame, PlanesGame, SubmarineGame, BeeGame), (), ())
};

} // namespace game_host
