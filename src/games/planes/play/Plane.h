#pragma once

#include "engine/sound/AudioSource.h"
#include "games/flight/Base.h"
#include "games/flight/ITargetedPlayer.h"

namespace games::planes {

/// The craft, which flies at the height of the value. Its target moves ahead of it at the same height, and the craft's
/// nose points there.
class Plane : public flight::Base, public flight::ITargetedPlayer {
public:
    engine::Ref<engine::AudioSource> DamageSource, CollectSource;
    float PercentageAltitudeMin = 6; ///< the limits keep it on the screen
    float PercentageAltitudeMax = 90;

    void InitTarget(engine::Object* aim) override;

    void OnGameTick(float seconds) override;
    void OnTriggerEnter(engine::Collider& other) override;

protected:
    virtual void OnHit(int damage) { TakeDamage(damage); }
    virtual void OnAid(EntityType, int aid) { GiveAid(aid); } ///< the type is that of the collected object

private:
    void UpdateAltitude();
    void Glide(float seconds);

    engine::Ref<engine::Object> target;
    float altitude = 0; ///< height that it moves to
    glm::vec3 velocity{0};

    BOOST_DESCRIBE_CLASS(Plane, (Base), (DamageSource, CollectSource, PercentageAltitudeMin, PercentageAltitudeMax), (),
                         ())
};

} // namespace games::planes
