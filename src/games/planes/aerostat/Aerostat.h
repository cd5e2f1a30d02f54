#pragma once

#include "engine/physics/Collider.h"
#include "engine/render/Animator.h"
#include "engine/sound/AudioSource.h"
#include "games/flight/Base.h"
#include "games/flight/ITargetedPlayer.h"
#include "games/planes/aerostat/AerostatShape.h"

namespace games::planes {

/// A balloon that climbs while the player's value is in the target frame, and sinks otherwise. It has four levels,
/// which the player reaches by gaining points. Each level has its own look and a higher maximum altitude.
class Aerostat : public flight::Base, public flight::ITargetedPlayer {
public:
    enum AerostatState { StateBase = 0, StateMiddle = 1, StatePre = 2, StateMax = 3 };

    std::vector<engine::AudioClip> collectAudios;
    engine::Ref<engine::Object> aerostatVisual; ///< the visible balloon, which swings in the wind
    /// Animator of the pilot, who waves near the ground. It needs the parameter "Wave".
    engine::Ref<engine::Animator> characterAnimation;
    std::vector<engine::Ref<AerostatShape>> StateShapes; ///< one per level
    /// The propeller replaces the burner at the third level.
    engine::Ref<engine::AudioSource> burnerAudio, propellerAudio;
    engine::Ref<engine::AudioSource> alertSound;
    engine::Ref<engine::Object> collectEffect, upgradeEffect;
    float volume = 0.1f; ///< of burner and propeller

    void InitTarget(engine::Object* aim) override;

    void OnGameEntered() override;
    void OnGamePauseChanged(bool isPaused) override;
    void OnGameExiting() override { PutOutBurner(); }
    void OnFixedStep(float seconds) override;
    void OnLateFrame(float seconds) override;
    void OnTriggerEnter(engine::Collider& other) override;

private:
    void PutOutBurner(); ///< turns off burner and propeller; the next control step may turn them on again
    void UpdateControl();
    void UpdateThrust(float seconds);
    void UpdateHeight(float height);
    void CheckAltitude();
    bool CanMoveUp(float maxAltitudeCoef) const;
    float MaxAltitude() const;

    void Fly(float seconds);
    void Swing(float seconds);
    void SetCameraAltitude(float seconds);
    float GetPlayerOffsetPercent() const;

    void CheckLevel();
    void OnModelStateChangedHandler();
    void GroundNearEventHandler(bool isActive);
    void SpawnEffect(engine::Object* effect);
    bool HasPropeller() const { return Player().State() == StatePre; }
    bool PitchFollowsThrust() const { return Player().State() >= StatePre; }

    engine::Ref<engine::Object> target;
    bool moveUp = false;
    float time = 0; ///< seconds since the last control step
    double nextAlert = 0; ///< earliest game time of the next alert, in seconds
    float thrust = 0; ///< change of altitude in metres per control step
    float altitude = 0;
    float angle = 0;
    float velocityMove = 0, velocityCamera = 0, velocitySwing = 0;

    BOOST_DESCRIBE_CLASS(Aerostat, (Base),
                         (collectAudios, aerostatVisual, characterAnimation, StateShapes, burnerAudio, propellerAudio,
                          alertSound, collectEffect, upgradeEffect, volume),
                         (), ())
};

} // namespace games::planes
