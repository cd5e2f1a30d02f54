#pragma once

#include "engine/render/ParticleSystem.h"
#include "framework/core/Entity.h"
#include "games/space/battle/Gun.h"
#include "games/space/battle/Shield.h"
#include "games/space/models/ModelSpaceship.h"

namespace games::space {

class SpaceHostile;

/// A player's ship. It moves along its lane with the player's value, and fires automatically. Its shield is up while
/// the value is in the target frame. Its Id is also the number of the player's device.
class PlayerSpaceship : public framework::core::Entity<ModelSpaceship> {
public:
    float Value = 0; ///< value in percent, used while the device isn't connected
    engine::Ref<engine::Object> shotSpawnPoint; ///< start position of bullets; must be outside the ship's own collider
    engine::Ref<engine::Object> bulletTemplate, deathFXTemplate;
    engine::Ref<engine::Object> hitFXTemplate; ///< effect of a hit that the shield hasn't stopped
    /// Parent of the bullets. It must have the same transform as the parent of shotSpawnPoint. If null, the ship's
    /// parent is used.
    engine::Ref<engine::Object> bulletsContainer;
    engine::AudioClip audioFire;
    engine::Ref<Shield> shield;
    engine::Ref<engine::ParticleSystem> engineParticleSystem;

    bool HasEnemy() const;
    glm::vec3 StartPosition() const { return startPosition; } ///< start of the lane, at value 0
    bool ShieldEnabled() const { return shield->IsActive(); }
    bool InZone() const;
    game_host::IGameDevice* Device() const; ///< returns null if the player has no device

    void SetPosition(glm::vec3 start);
    void SetColor(engine::Color color);
    void SetEnemy(SpaceHostile& hostile);
    void EnemyDied(); ///< call when the enemy is destroyed, so that another one can come
    void AddScore(int score);
    void Dispose();

    void OnCreated() override;
    void OnFrame(float seconds) override;
    void OnLateFrame(float seconds) override;
    void OnTriggerEnter(engine::Collider& other) override;

private:
    int Column() const;
    void Shoot(float seconds);
    void Meet(engine::Object& danger, int damage);
    void MoveLeft(float distance);
    void LoseLife();

    Gun gun;
    glm::vec3 startPosition{0};
    glm::vec3 currentPosition{0}; ///< position to which the ship moves
    glm::vec3 velocity{0};
    engine::Ref<SpaceHostile> enemy;

    BOOST_DESCRIBE_CLASS(PlayerSpaceship, (Entity<ModelSpaceship>),
                         (Value, shotSpawnPoint, bulletTemplate, deathFXTemplate, hitFXTemplate, bulletsContainer,
                          audioFire, shield, engineParticleSystem),
                         (), ())
};

} // namespace games::space
