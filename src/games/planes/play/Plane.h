#pragma once

#include "engine/sound/AudioSource.h"
#include "games/flight/Base.h"
#include "games/flight/ITargetedPlayer.h"

namespace games::planes {

/// The player's craft, whose height follows the player's value. A target object ahead of the craft moves to the new
/// height at once. The craft turns towards the target, so it points up or down until it has reached that height too.
class Plane : public flight::Base, public flight::ITargetedPlayer {
public:
    engine::Ref<engine::AudioSource> DamageSource, CollectSource;
    /// Lowest and highest positions of the craft, as percentages of the screen height.
    float PercentageAltitudeMin = 6;
    float PercentageAltitudeMax = 90;

    void InitTarget(engine::Object* aim) override;

    void OnGameTick(float seconds) override;
    void OnTriggerEnter(engine::Collider& other) override;

protected:
    virtual void OnHit(int damage) { LosePoints(damage); }
    virtual void OnAid(EntityType, int aid) { GainPoints(aid); } ///< called when the craft collects an object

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
