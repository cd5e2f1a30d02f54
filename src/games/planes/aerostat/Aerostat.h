#pragma once

#include "engine/physics/Collider.h"
#include "engine/render/Animator.h"
#include "engine/sound/AudioSource.h"
#include "games/flight/Base.h"
#include "games/flight/ITargetedPlayer.h"
#include "games/planes/aerostat/AerostatShape.h"

namespace games::planes {

/// A balloon that climbs while the value is in the frame, and sinks while it isn't. Points lift it to the next of four
/// levels, each with a look of its own and a higher ceiling.
class Aerostat : public flight::Base, public flight::ITargetedPlayer {
public:
    enum AerostatState { StateBase = 0, StateMiddle = 1, StatePre = 2, StateMax = 3 };

    std::vector<engine::AudioClip> collectAudios;
    engine::Ref<engine::Object> aerostatVisual; ///< swings in the wind
    engine::Ref<engine::Animator> characterAnimation; ///< the pilot, who waves near the ground: "Wave"
    std::vector<engine::Ref<AerostatShape>> StateShapes; ///< one a level
    engine::Ref<engine::AudioSource> burnerAudio, propellerAudio; ///< the propeller drives the third level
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
    void PutOutBurner(); ///< until the next control step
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
    bool IsSteady() const { return Player().State() >= StatePre; } ///< it pitches instead of dangling

    engine::Ref<engine::Object> target;
    bool moveUp = false;
    float time = 0; ///< since the last control step
    double nextAlert = 0; ///< not before this time of the game
    float thrust = 0; ///< metres a control step
    float altitude = 0;
    float angle = 0;
    float velocityMove = 0, velocityCamera = 0, velocitySwing = 0;

    BOOST_DESCRIBE_CLASS(Aerostat, (Base),
                         (collectAudios, aerostatVisual, characterAnimation, StateShapes, burnerAudio, propellerAudio,
                          alertSound, collectEffect, upgradeEffect, volume),
                         (), ())
};

} // namespace games::planes
