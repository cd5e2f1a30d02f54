#pragma once

#include "engine/sound/AudioSource.h"
#include "games/flight/Base.h"
#include "games/flight/ITargetedPlayer.h"

namespace games::planes {

/// The player's craft, whose height follows the player's value. A target object moves ahead of the craft at the height
/// that the craft has to reach, and the craft points at it.
class Plane : public flight::Base, public flight::ITargetedPlayer {
public:
    engine::Ref<engine::AudioSource> DamageSource, CollectSource;
    float PercentageAltitudeMin = 6; ///< the two limits keep the craft on the screen
    float PercentageAltitudeMax = 90;

    void InitTarget(engine::Object* aim) override;

    void OnGameTick(float seconds) override;
    void OnTriggerEnter(engine::Collider& other) override;

protected:
    virtual void OnHit(int damage) { TakeDamage(damage); }
    virtual void OnAid(EntityType, int aid) { GiveAid(aid); } ///< EntityType is that of the collected object

private:
    void UpdateAltitude();
    void Glide(float seconds);

    engine::Ref<engine::Object> target;
    float altitude = 0; ///< height to which the craft moves
    glm::vec3 velocity{0};

    BOOST_DESCRIBE_CLASS(Plane, (Base), (DamageSource, CollectSource, PercentageAltitudeMin, PercentageAltitudeMax), (),
                         ())
};

} // namespace games::planes
