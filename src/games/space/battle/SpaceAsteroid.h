#pragma once

#include "games/space/battle/ApproachingObject.h"
#include "games/space/models/ThingModels.h"

namespace games::space {

/// Drifts along the lane of its target ship. The ship gets the same points whether the asteroid is shot, hits the ship
/// or leaves the screen.
class SpaceAsteroid : public ApproachingObject<ModelAsteroid>, public framework::core::IDamagable {
public:
    engine::Ref<engine::Object> explosionTemplate;

    int Damage() const override { return damage; }
    void Play() override;
    void Stop() override;

    void OnCreated() override;
    void OnFrame(float) override { StopIfOffscreen(); }
    void OnTriggerEnter(engine::Collider& other) override;

private:
    int damage = 0;

    BOOST_DESCRIBE_CLASS(SpaceAsteroid, (ApproachingObject<ModelAsteroid>), (explosionTemplate), (), ())
};

} // namespace games::space
