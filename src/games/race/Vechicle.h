#pragma once

#include "engine/render/Visual.h"
#include "engine/sound/AudioSource.h"
#include "games/race/GameBehaviour.h"
#include "games/race/Obstacle.h"

#include <deque>

namespace games::race {

enum class VechicleState { Player, Ai };
BOOST_DESCRIBE_ENUM(VechicleState, Player, Ai)

/// A car. It approaches the speed that it is told, and steers by itself: when an obstacle or the other car comes close
/// on its lane, it moves to a free one. It drives each frame, and decides each physics step.
///
/// The player's car has the road extended whenever it leaves a block; so it has one collider only, on its own object.
class Vechicle : public GameBehaviour {
public:
    engine::Event<VechicleState> OnLineChanged, OnObstacleBypassed, OnOpponentBypassed; ///< who did it

    std::vector<engine::Ref<engine::Object>> FrontWheels, RearWheels;
    engine::Ref<engine::Visual> bodyRenderer; ///< its material is this car's alone
    VechicleState state = VechicleState::Player;
    RoadLine positionOnRoad = RoadLine::EdgeLeft;
    glm::vec4 lines{-7.5f, -3, 3, 7.5f}; ///< x of each lane
    std::vector<engine::Color> colors{{0, 0, 1, 1}, {0.5f, 0.5f, 0.5f, 1}, {0, 1, 0, 1},
                                      {0, 0, 0, 1}, {1, 0, 0, 1},          {1, 0.92156863f, 0.015686275f, 1}};

    RoadLine PositionOnRoad() const { return positionOnRoad; }
    float Speed() const { return speed; }
    float SpeedTarget() const { return speedTarget; }
    VechicleState State() const { return state; }
    float StrafeObstacleDistance() const { return speed + Settings().StrafeObstacleDistanceOffset; }
    float StrafeOpponentDistance() const { return speed + Settings().StrafeOpponentDistanceOffset; }

    void InitConfig(); ///< from now on it drives
    void SetOpponent(Vechicle* other);
    void SetSpeedTarget(float target, bool boosted); ///< without a boost at most the highest speed
    void SetInBreak(bool on) { inBrake = on; } ///< slows down to 0, whatever its target
    void SetSpeedLock(bool on) { speedLocked = on; } ///< ignores new targets
    void SetRoadLine(RoadLine line) { positionOnRoad = line; }
    void Reset() { prevDistanceToOpponent = 1; } ///< it was put elsewhere, which is no overtaking
    void AddNextObstacle(Obstacle& obstacle) { obstacles.emplace_back(&obstacle); }
    void SwitchColor(); ///< to any but the last one

    void Init() override;
    void OnFixedUpdate(float seconds) override;
    void OnUpdate(float seconds) override;
    void OnTriggerExit(engine::Collider& other) override;

private:
    using Lines = std::vector<RoadLine>;

    void SetBoosted(bool on);
    void TurnWheels(float seconds);
    void UpdateEnginePitch();

    void CheckOpponent();
    void CheckObstacle();
    float GetDistanceTo(const Component& thing) const; ///< negative while it is ahead
    bool ObstacleInFrontAndCanStrafe(const Obstacle& obstacle) const;
    bool ObstacleBypassedNow(const Obstacle& obstacle) const;
    bool OpponentInFrontAndCanStrafe() const;
    bool OpponentBypassedNow();

    void SwitchRoadLine(bool withEvent);
    Lines GetAvailableRoadLines() const;
    static RoadLine GetRoadLineFrom(RoadLine line); ///< any neighbour
    static int GetRoadsPositionDistance(RoadLine from, RoadLine to) { return std::abs(int(to) - int(from)); }

    engine::Ref<Vechicle> opponent;
    std::deque<engine::Ref<Obstacle>> obstacles; ///< ahead, the oldest first
    engine::Ref<engine::AudioSource> audioEngine;
    std::vector<engine::Ref<engine::Object>> allWheels;
    bool isInited = false;
    bool inBrake = false;
    bool isBoosted = false;
    bool speedLocked = false;
    bool pointsOnCurrentObstacle = false; ///< this car had to go out of the way of the oldest one
    float speed = 0; ///< units a second
    float speedTarget = 30;
    float strafeVelocity = 0;
    float strafeSmoothTime = 0.2f;
    float prevDistanceToOpponent = 1;

    BOOST_DESCRIBE_CLASS(Vechicle, (GameBehaviour),
                         (FrontWheels, RearWheels, bodyRenderer, state, positionOnRoad, lines, colors), (), ())
};

} // namespace games::race
