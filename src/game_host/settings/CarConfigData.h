#pragma once

#include "records/ParsedData.h"

#include <vector>

namespace game_host {

/// Settings of the car race. Times are in seconds.
struct CarConfigData : records::ParsedData {
    float DistanceToLose = 0;
    float DistanceToWin = 0;
    int SpeedNeutral = 0;
    int SpeedNominal = 0;
    int SpeedMax = 0;
    float SpeedAcceleration = 0;
    float StrafeSmoothTime = 0;
    float WheelRotateSpeed = 0; ///< wheel rotation at SpeedNominal, in degrees per 1/60 s
    int LowValue = 0;
    int UpValue = 0;
    int NeutralDiffValue = 0;
    float ObstacleBypassedDistanceOffset = 0;
    float OpponentBypassedDistanceOffset = 0;
    float StrafeObstacleDistanceOffset = 0;
    float StrafeOpponentDistanceOffset = 0;
    float ShowCrossesEach = 0;
    float ShowObstacleEach = 0;
    int ObstaclesInstancesForType = 0;
    float PlayerCameraSwitchDelay = 0;
    int MinStraightBlockToCreate = 0;
    int BlockLength = 0;
    bool ManualControl = false;
    bool ShowValues = false;
    float SwitchOpponentTime = 0;
    float ChargeTime = 0;
    float InBoostTime = 0;
    std::vector<float> BonusesTime;
    std::vector<int> BonusesMultipliers;
    int PointsPerEvent = 0;
    int OpponentBouneseMin = 0;
    int OpponentBounuseMax = 0;
    int PointsOnChangedLine = 0;
    int PointsOnChangedOpponent = 0;
    int PointsOnBypassedObstacle = 0;
    int PointsOnBypassedOpponent = 0;
    int PointsOnBypassedPlayer = 0;
    bool OnBypassedObstacleAll = false;
    bool OnChangedLineObstacle = false;
    bool OnChangedLineVechicle = false;

    BOOST_DESCRIBE_CLASS(CarConfigData, (ParsedData),
                         (DistanceToLose, DistanceToWin, SpeedNeutral, SpeedNominal, SpeedMax, SpeedAcceleration,
                          StrafeSmoothTime, WheelRotateSpeed, LowValue, UpValue, NeutralDiffValue,
                          ObstacleBypassedDistanceOffset, OpponentBypassedDistanceOffset, StrafeObstacleDistanceOffset,
                          StrafeOpponentDistanceOffset, ShowCrossesEach, ShowObstacleEach, ObstaclesInstancesForType,
                          PlayerCameraSwitchDelay, MinStraightBlockToCreate, BlockLength, ManualControl, ShowValues,
                          SwitchOpponentTime, ChargeTime, InBoostTime, BonusesTime, BonusesMultipliers, PointsPerEvent,
                          OpponentBouneseMin, OpponentBounuseMax, PointsOnChangedLine, PointsOnChangedOpponent,
                          PointsOnBypassedObstacle, PointsOnBypassedOpponent, PointsOnBypassedPlayer,
                          OnBypassedObstacleAll, OnChangedLineObstacle, OnChangedLineVechicle),
                         (), ())
};

} // namespace game_host
