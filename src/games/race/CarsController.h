#pragma once

#include "engine/render/Camera.h"
#include "games/race/Vechicle.h"
#include "widgets/PlayTween.h"

namespace games::race {

enum class PlayerCompeteState { None, Win, Lose };
BOOST_DESCRIBE_ENUM(PlayerCompeteState, None, Win, Lose)

/// The race between the player's car and its opponent. The value drives: in the frame the car is fast, beside it it
/// rolls on, far outside it brakes. Time in the frame multiplies the points, and charges a boost. An opponent that was
/// left behind long enough makes room for a new one ahead.
class CarsController : public GameBehaviour {
public:
    enum AchieveCustomCounters { ChangedOpponents = 0, BypassedObstacles = 1, DrivenDistance = 2 };

    engine::Ref<engine::AudioSource> bostAudio; ///< a boost begins
    PlayerCompeteState playerStatus = PlayerCompeteState::None; ///< the race goes on only while it is None
    engine::Ref<Vechicle> player, opponent;
    engine::Ref<engine::Camera> cam; ///< follows the player; a PlayTween on its object shows the boost
    glm::vec3 camOffset{0, 4, -9};
    float camMoveZOffset = 0; ///< more, at full speed
    float camSmooth = 0.05f; ///< part of the way in a frame
    // Points only while the value is in the frame.
    bool checkZoneOnLineChanged = true;
    bool checkZoneOnObstacleBypassed = true;
    bool checkZoneOnOpponentBypassed = true;
    bool checkZoneOnPlayerBypassed = true;
    bool checkZoneOnOpponentChanged = true;

    float Distance() const { return player->GetTransform().Position().z - startPosition.z; }
    float DistanceToEnemy() const; ///< positive while the opponent is ahead
    float StartOffset() const { return startPosition.z; }
    float PlayerSpeed() const { return player->Speed(); }
    static float PlayerSpeedMax() { return float(Settings().SpeedMax); }
    int MultiplierValue() const;
    float MultiplierTimePercent() const; ///< 0..1 of the way to the next one
    bool InBoost() const { return isBoosted; }
    float ChargeTime() const { return countDownBoost; } ///< left until a boost; in one, until its end
    static float NominalValue(); ///< the frame's middle

    void StartCars();
    void EnablePointsReach() { pointsEnabled = true; }
    void DisablePointsReach() { pointsEnabled = false; }
    void ExitCars(); ///< no more points
    void AddNextObstacle(Obstacle& obstacle);
    void SetChargeTime(float seconds) { countDownBoost = seconds; }
    void Dispose();

    void Init() override;
    void OnFixedUpdate(float seconds) override;
    void OnUpdate(float seconds) override;

private:
    void Rest();
    void UpdateSpeed();
    void CheckBonuse(float seconds);
    void CheckBoost(float seconds);
    void StartBoost();
    void EndBoost();
    void CheckManualControl();
    void SwitchRoadLine(RoadLine line);

    void CountDistance(); ///< for achievements, whole metres
    void UpdateOpponent(float seconds);
    void SwitchOpponent();
    void MoveOpponent(float ahead);

    void OnLineChanged(VechicleState who);
    void OnObstacleBypassed(VechicleState who);
    void OnOpponentBypassed(VechicleState who);
    void AddPoints(int points, bool checkInZone);

    engine::Ref<widgets::PlayTween> bonuseTween;
    glm::vec3 startPosition{0};
    float countDown = 1; ///< until the opponent that was left behind is replaced
    float countDownBoost = 1;
    float bonuseTime = 0; ///< in the current step of the multiplier
    size_t multiplierIndex = 0;
    int countedDistance = 0;
    int opponentsBonuse = 0; ///< on top of all points until the next frame
    bool isBoosted = false;
    bool inZone = false;
    bool isInited = false;
    bool pointsEnabled = false;

    BOOST_DESCRIBE_CLASS(CarsController, (GameBehaviour),
                         (bostAudio, playerStatus, player, opponent, cam, camOffset, camMoveZOffset, camSmooth,
                          checkZoneOnLineChanged, checkZoneOnObstacleBypassed, checkZoneOnOpponentBypassed,
                          checkZoneOnPlayerBypassed, checkZoneOnOpponentChanged),
                         (), ())
};

} // namespace games::race
