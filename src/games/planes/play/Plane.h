#pragma once

#include "engine/sound/AudioSource.h"
#include "games/flight/Base.h"
#include "games/flight/ITargetedPlayer.h"

namespace games::planes {

/// The craft: the higher the value, the higher it flies. Its target stands ahead of it where the value is, and the
/// craft glides there and turns its nose towards it.
class Plane : public flight::Base, public flight::ITargetedPlayer {
public:
    engine::Ref<engine::AudioSource> DamageSource, CollectSource;
    float PercentageAltitudeMin = 6; ///< so that it stays on the screen
    float PercentageAltitudeMax = 90;

    void InitTarget(engine::Object* aim) override;

    void OnGameFrame(float seconds) override;
    void OnTriggerEnter(engine::Collider& other) override;

protected:
    virtual void OnHit(int damage) { TakeDamage(damage); }
    virtual void OnAid(EntityType, int aid) { GiveAid(aid); } ///< by the kind of thing that gives it

private:
    void UpdateAltitude();
    void Glide(float seconds);

    engine::Ref<engine::Object> target;
    float altitude = 0; ///< where it shall be
    glm::vec3 velocity{0};

    BOOST_DESCRIBE_CLASS(Plane, (Base), (DamageSource, CollectSource, PercentageAltitudeMin, PercentageAltitudeMax), (),
                         ())
};

} // namespace games::planes
