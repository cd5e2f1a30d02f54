#pragma once

#include "games/space/battle/ApproachingObject.h"
#include "games/space/models/ThingModels.h"

namespace games::space {

/// A hostile ship. Stays near the right edge of the screen, at the height of its target, and fires until it is
/// destroyed.
class SpaceHostile : public ApproachingObject<ModelHostile> {
public:
    engine::Ref<engine::Object> shotSpawnPoint; ///< start position of bullets; must be outside the ship's own collider
    engine::Ref<engine::Object> bulletTemplate, deathFXTemplate;
    /// Parent of the bullets. It must have the same transform as the parent of shotSpawnPoint. If null, the ship's
    /// parent is used.
    engine::Ref<engine::Object> bulletsContainer;
    engine::AudioClip audioFire;

    bool IsDead() const { return Model->IsDead(); }
    void UpdatePosition() override;
    void Stop() override;

    void OnCreated() override;
    void OnFrame(float seconds) override;
    void OnLateFrame(float seconds) override;
    void OnTriggerEnter(engine::Collider& other) override;

private:
    void Die();
    void Shoot(float seconds);

    Gun gun;
    glm::vec3 endPosition{0};
    glm::vec3 velocity{0};

    BOOST_DESCRIBE_CLASS(SpaceHostile, (ApproachingObject<ModelHostile>),
                         (shotSpawnPoint, bulletTemplate, deathFXTemplate, bulletsContainer, audioFire), (), ())
};

} // namespace games::space
