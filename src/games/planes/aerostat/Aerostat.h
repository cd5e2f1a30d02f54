#pragma once

#include "engine/physics/Collider.h"
#include "engine/render/Animator.h"
#include "engine/sound/AudioSource.h"
#include "games/flight/Base.h"
#include "games/flight/ITargetedPlayer.h"
#include "games/planes/aerostat/AerostatShape.h"

namespace games::planes {

/// A balloon that climbs while the player's value is in the target frame (the range that this value must reach), and
/// sinks otherwise. The balloon is upgraded when the player has gained enough points: each AerostatState has its own
/// look, and a higher maximum altitude than the state before.
class Aerostat : public flight::Base, public flight::ITargetedPlayer {
public:
    enum AerostatState { StateBase = 0, StateMiddle = 1, StatePreMax = 2, StateMax = 3 };

    std::vector<engine::AudioClip> collectAudios;
    engine::Ref<engine::Object> aerostatVisual; ///< the visible balloon, which swings in the wind
    /// Animator of the pilot. Its parameter "Wave" is set to true while the balloon is near the ground.
    engine::Ref<engine::Animator> characterAnimation;
    std::vector<engine::Ref<AerostatShape>> StateShapes; ///< one for each AerostatState
    /// Sounds of the balloon's drive. The drive is a propeller in StatePreMax (between the second and the third upgrade
    /// of the balloon), and a burner in all other states.
    engine::Ref<engine::AudioSource> burnerAudio, propellerAudio;
    engine::Ref<engine::AudioSource> alertSound; ///< warns the player when the balloon is near the ground
    engine::Ref<engine::Object> collectEffect, upgradeEffect;
    float volume = 0.1f; ///< of burnerAudio and propellerAudio

    void InitTarget(engine::Object* aim) override;

    void OnGameEntered() override;
    void OnGamePauseChanged(bool isPaused) override;
    void OnGameExiting() override { StopBurnerEffects(); }
    void OnFixedStep(float seconds) override;
    void OnLateFrame(float seconds) override;
    void OnTriggerEnter(engine::Collider& other) override;

private:
    void StopBurnerEffects(); ///< also those of the propeller; UpdateControl() starts them again
    void UpdateControl();
    void UpdateThrust(float seconds);
    void UpdateHeight(float height);
    void CheckAltitude();
    bool CanMoveUp(float maxAltitudeCoef) const;
    float MaxAltitude() const;

    void MoveTowardsAltitude(float seconds);
    void Swing(float seconds);
    void SetCameraAltitude(float seconds);
    float GetPlayerOffsetPercent() const;

    void UpgradeIfEnoughPoints();
    void OnModelStateChangedHandler();
    void GroundNearEventHandler(bool isActive);
    void SpawnEffect(engine::Object* effect);
    bool HasPropeller() const { return Player().State() == StatePreMax; }
    bool TiltFollowsThrust() const { return Player().State() >= StatePreMax; }

    engine::Ref<engine::Object> target;
    bool moveUp = false;
    float time = 0; ///< seconds since the last call to UpdateControl()
    double nextAlertTime = 0; ///< earliest game time, in seconds, for the next alertSound
    float thrust = 0; ///< metres added to `altitude` after each call to UpdateControl()
    float altitude = 0;
    float angle = 0;
    float velocityMove = 0, velocityCamera = 0, velocitySwing = 0;

    BOOST_DESCRIBE_CLASS(Aerostat, (Base),
                         (collectAudios, aerostatVisual, characterAnimation, StateShapes, burnerAudio, propellerAudio,
                          alertSound, collectEffect, upgradeEffect, volume),
                         (), ())
};

} // namespace games::planes
