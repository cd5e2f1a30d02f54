#pragma once

#include "records/ParsedData.h"

#include <vector>

namespace game_host {

/// Settings for one kind of object in the balloon game: a collectable item or a background object.
struct ObstacleConfigData : records::ParsedData {
    int Id = 0; ///< id by which the scene refers to these settings
    float SpawningTime = 0;
    bool AltitudeLock = false;
    int AltitudeMin = 0;
    int AltitudeMax = 0;
    float MoveSpeedMin = 0;
    float MoveSpeedMax = 0;
    float DepthMin = 0;
    float DepthMax = 0;
    float RotationSpeed = 0;
    bool SinMoving = false;
    float SinMaxAmplitude = 0;
    float SinMaxSpeed = 0;
    int Aid = 0;
    int Damage = 0;
    float OffsetMultiplier = 1;
    float CustomSpawningTime = 0;

    BOOST_DESCRIBE_CLASS(ObstacleConfigData, (ParsedData),
                         (Id, SpawningTime, AltitudeLock, AltitudeMin, AltitudeMax, MoveSpeedMin, MoveSpeedMax,
                          DepthMin, DepthMax, RotationSpeed, SinMoving, SinMaxAmplitude, SinMaxSpeed, Aid, Damage,
                          OffsetMultiplier, CustomSpawningTime),
                         (), ())
};

/// Settings of the balloon game. Altitudes are in metres, times in seconds.
struct AerostatConfigData : records::ParsedData {
    float ControlFrameRate = 0; ///< seconds between two updates of the balloon's altitude
    float AltitudeMultiplier = 0.1f;
    float PlayerThrustDown = 0;
    float PlayerThrustUp = 0;
    float PlayerDrag = 0;
    float PlayerSmoothPositionTime = 0;
    float PlayerSmoothRotationTime = 0;
    float CameraSmoothPositionTime = 0;
    std::vector<int> LevelPerPoints; ///< element i: total points that are needed for level i + 1
    int AltitudeMin = 0;
    int AltitudeMax = 0;
    int AltitudeStart = 0;
    std::vector<int> AltitudeLevels;
    float AltitudeMaxMultiplierCoef = 0;
    float AltitudeMaxMultiplierThrust = 0;
    int AlertAltitude = 0;
    std::vector<ObstacleConfigData> Obstacles;

    BOOST_DESCRIBE_CLASS(AerostatConfigData, (ParsedData),
                         (ControlFrameRate, AltitudeMultiplier, PlayerThrustDown, PlayerThrustUp, PlayerDrag,
                          PlayerSmoothPositionTime, PlayerSmoothRotationTime, CameraSmoothPositionTime, LevelPerPoints,
                          AltitudeMin, AltitudeMax, AltitudeStart, AltitudeLevels, AltitudeMaxMultiplierCoef,
                          AltitudeMaxMultiplierThrust, AlertAltitude, Obstacles),
                         (), ())
};

} // namespace game_host
