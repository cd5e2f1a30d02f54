#pragma once

#include "engine/render/Camera.h"
#include "games/race/Vechicle.h"
#include "widgets/PlayTween.h"

namespace games::race {

enum class PlayerCompeteState { None, Win, Lose };
BOOST_DESCRIBE_ENUM(PlayerCompeteState, None, Win, Lose)

/// The race between the player's car and an opponent. The car drives fast while the player's value is in the target
/// frame (the range that this value must reach), coasts while the value is just outside, and brakes while it is farther
/// away. Time in the target frame increases the points multiplier, and charges a boost. An opponent that stays far
/// behind is replaced by a new one ahead of the player.
class CarsController : public GameBehaviour {
public:
    enum AchieveCustomCounters { ChangedOpponents = 0, BypassedObstacles = 1, DrivenDistance = 2 };

    engine::Ref<engine::AudioSource> bostAudio; ///< played when a boost begins
    PlayerCompeteState playerStatus = PlayerCompeteState::None; ///< the race stops if this isn't None
    engine::Ref<Vechicle> player, opponent;
    /// Follows the player. If the camera's object has a PlayTween, it plays forwards when a boost begins, and backwards
    /// when the boost ends.
    engine::Ref<engine::Camera> cam;
    glm::vec3 camOffset{0, 4, -9};
    float camMoveZOffset = 0; ///< added to the z of camOffset at full speed
    float camSmooth = 0.05f; ///< fraction of the remaining distance that the camera moves in 1/60 s
    // If one of these flags is true, its event gives points only while the player's value is in the target frame.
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
    float MultiplierTimePercent() const; ///< progress towards the next multiplier, 0..1
    bool InBoost() const { return isBoosted; }
    /// Returns how many seconds the current boost still lasts. Between boosts, returns how many more seconds the
    /// player's value has to be in the target frame until the next boost begins.
    float ChargeTime() const { return countDownBoost; }
    /// Returns the middle of the range that the player's value must reach, 0..100.
    static float NominalValue();

    void StartCars();
    void EnablePointsReach() { pointsEnabled = true; }
    void DisablePointsReach() { pointsEnabled = false; }
    /// Stops counting points, and adds the last metres driven to the player's achievements. Call when the game ends.
    void ExitCars();
    void AddNextObstacle(Obstacle& obstacle);
    void SetChargeTime(float seconds) { countDownBoost = seconds; }
    void Dispose();

    void Init() override;
    void OnFixedUpdate(float seconds) override;
    void OnUpdate(float seconds) override;

private:
    void StopCars();
    void UpdateSpeed();
    void CheckBonuse(float seconds);
    void CheckBoost(float seconds);
    void StartBoost();
    void EndBoost();
    void CheckManualControl();
    void SwitchRoadLine(RoadLine line);

    void CountDistanceForAchieves(); ///< adds the newly driven distance to the achievements, in whole metres
    void UpdateOpponent(float seconds);
    void SwitchOpponent();
    void PlaceOpponentAhead(float ahead);

    void OnLineChanged(VechicleState who);
    void OnObstacleBypassed(VechicleState who);
    void OnOpponentBypassed(VechicleState who);
    void AddPoints(int points, bool checkInZone);

    engine::Ref<widgets::PlayTween> bonuseTween;
    glm::vec3 startPosition{0};
    float countDown = 1; ///< seconds until an opponent far behind the player is replaced
    float countDownBoost = 1;
    float bonuseTime = 0; ///< progress towards the next multiplier, in seconds
    size_t multiplierIndex = 0;
    int distanceCountedForAchieves = 0;
    /// Extra points that are added whenever the player earns points. Usually, this is Settings().OpponentBouneseMin.
    /// When an opponent is replaced, it rises to Settings().OpponentBounuseMax until the next OnUpdate().
    int opponentsBonuse = 0;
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
