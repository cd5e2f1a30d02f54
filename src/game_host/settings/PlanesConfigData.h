#pragma once

#include "records/ParsedData.h"

#include <vector>

namespace game_host {

/// What a thing in a game is, by the number that settings have for it.
enum class EEntityType { None = -1, Big = 0, Heart = 1, Bomb = 3, Small = 25, Middle = 50 };
BOOST_DESCRIBE_ENUM(EEntityType, None, Big, Heart, Bomb, Small, Middle)

/// What a kind of thing gives or takes.
struct PlanesObstaclePoints {
    EEntityType Type = EEntityType::Big;
    float Points = 0;

    BOOST_DESCRIBE_CLASS(PlanesObstaclePoints, (), (Type, Points), (), ())
};

/// Settings of the plane, the submarine or the bee. Times are seconds.
struct PlanesConfigData : records::ParsedData {
    float BackgroundUvSpeed = 0;
    float SubmarineSmoothPositionTime = 0; ///< how long the craft takes to its new height
    float SubmarineSmoothRotationTime = 0; ///< how quickly it turns
    float HostileSpawningTime = 0;
    float HostileSpawningFrameCoeff = 0; ///< how much of the frame is kept free, above and below its middle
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
    std::vector<PlanesObstaclePoints> Damage; ///< what hostile things take
    std::vector<PlanesObstaclePoints> Aid; ///< what friendly things give

    /// Of the first entry for that kind of thing; 0 without one.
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

/// One record for each game of the family.
struct PlanesConfigContainer {
    PlanesConfigData DefaultGame, PlanesGame, SubmarineGame, BeeGame;

    BOOST_DESCRIBE_CLASS(PlanesConfigContainer, (), (DefaultGame, PlanesGame, SubmarineGame, BeeGame), (), ())
};

} // namespace game_host
