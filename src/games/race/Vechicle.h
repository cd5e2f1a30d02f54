#pragma once

#include "engine/render/Renderer.h"
#include "engine/sound/AudioSource.h"
#include "games/race/GameBehaviour.h"
#include "games/race/Obstacle.h"

#include <deque>

namespace games::race {

enum class VechicleState { Player, Ai };
BOOST_DESCRIBE_ENUM(VechicleState, Player, Ai)

/// A car that accelerates to its target speed, and changes to a free lane when it gets close to an obstacle or the
/// other car in its lane.
///
/// When the collider of the player's car leaves a block of the road, a new block is added ahead. The car's object must
/// have only one collider, because each collider would add a block.
class Vechicle : public GameBehaviour {
public:
    /// The argument of these events is the `state` of this car: Player or Ai.
    engine::Event<VechicleState> OnLineChanged, OnObstacleBypassed, OnOpponentBypassed;

    std::vector<engine::Ref<engine::Object>> FrontWheels, RearWheels;
    engine::Ref<engine::Renderer> bodyRenderer; ///< its material must not be shared, because SwitchColor() changes it
    VechicleState state = VechicleState::Player;
    RoadLine positionOnRoad = RoadLine::EdgeLeft;
    glm::vec4 lines{-7.5f, -3, 3, 7.5f}; ///< x coordinate of each lane
    std::vector<engine::Color> colors{{0, 0, 1, 1}, {0.5f, 0.5f, 0.5f, 1}, {0, 1, 0, 1},
                                      {0, 0, 0, 1}, {1, 0, 0, 1},          {1, 0.92156863f, 0.015686275f, 1}};

    RoadLine PositionOnRoad() const { return positionOnRoad; }
    float Speed() const { return speed; }
    float SpeedTarget() const { return speedTarget; }
    VechicleState State() const { return state; }
    float StrafeObstacleDistance() const { return speed + Settings().StrafeObstacleDistanceOffset; }
    float StrafeOpponentDistance() const { return speed + Settings().StrafeOpponentDistanceOffset; }

    void InitConfig(); ///< the car doesn't move before this call
    void SetOpponent(Vechicle* other);
    void SetSpeedTarget(float target, bool boosted); ///< without a boost, the target is limited to SpeedMax
    void SetInBreak(bool on) { inBrake = on; } ///< while on, the car brakes to a stop, and ignores its target speed
    void SetSpeedLock(bool on) { speedLocked = on; } ///< while on, new target speeds are ignored
    void SetRoadLine(RoadLine line) { positionOnRoad = line; }
    /// Call after moving the car to another position. Otherwise, the move could count as overtaking.
    void Reset() { prevDistanceToOpponent = 1; }
    void AddNextObstacle(Obstacle& obstacle) { obstacles.emplace_back(&obstacle); }
    /// Changes the car's colour to a random one from `colors`. Never selects the last one, because the player's car has
    /// that colour.
    void SwitchColor();

    void Init() override;
    void OnFixedUpdate(float seconds) override;
    void OnUpdate(float seconds) override;
    void OnTriggerExit(engine::Collider& other) override;

private:
    using RoadLines = std::vector<RoadLine>;

    void SetBoosted(bool on);
    void RotateWheels(float seconds);
    void UpdateEnginePitch();

    void CheckOpponent();
    void CheckObstacle();
    float GetDistanceTo(const Component& thing) const; ///< negative if `thing` is ahead of this car
    bool ObstacleInFrontAndCanStrafe(const Obstacle& obstacle) const;
    bool ObstacleBypassedNow(const Obstacle& obstacle) const;
    bool OpponentInFrontAndCanStrafe() const;
    bool OpponentBypassedNow();

    void SwitchRoadLine(bool withEvent);
    RoadLines GetAvailableRoadLines() const;
    static RoadLine GetRoadLineFrom(RoadLine line); ///< returns a random neighbouring lane
    static int GetRoadsPositionDistance(RoadLine from, RoadLine to) { return std::abs(int(to) - int(from)); }

    engine::Ref<Vechicle> opponent;
    std::deque<engine::Ref<Obstacle>> obstacles; ///< obstacles that the car hasn't passed yet, the next one first
    engine::Ref<engine::AudioSource> audioEngine;
    std::vector<engine::Ref<engine::Object>> allWheels;
    bool isInited = false;
    bool inBrake = false;
    bool isBoosted = false;
    bool speedLocked = false;
    /// True if the car has steered around the next obstacle. Passing this obstacle then earns points.
    bool pointsOnCurrentObstacle = false;
    float speed = 0; ///< units per second
    float speedTarget = 30;
    float strafeVelocity = 0;
    float strafeSmoothTime = 0.2f;
    float prevDistanceToOpponent = 1;

    BOOST_DESCRIBE_CLASS(Vechicle, (GameBehaviour),
                         (FrontWheels, RearWheels, bodyRenderer, state, positionOnRoad, lines, colors), (), ())
};

} // namespace games::race
