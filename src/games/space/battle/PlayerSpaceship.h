#pragma once

#include "engine/render/ParticleSystem.h"
#include "framework/core/Entity.h"
#include "games/space/battle/Gun.h"
#include "games/space/battle/Shield.h"
#include "games/space/models/ModelSpaceship.h"

namespace games::space {

class SpaceHostile;

/// A player's ship, which fires automatically. The player's value determines the ship's position along its lane. The
/// shield is up while the value is in the target frame (the range that it must reach). The ship's Id is also the index
/// of the player's device.
class PlayerSpaceship : public framework::core::Entity<ModelSpaceship> {
public:
    float Value = 0; ///< used instead of the player's value while the device isn't connected, in percent
    engine::Ref<engine::Object> shotSpawnPoint; ///< start position of bullets; must be outside the ship's own collider
    engine::Ref<engine::Object> bulletTemplate, deathFXTemplate;
    engine::Ref<engine::Object> hitFXTemplate; ///< effect that is shown when a hit damages the ship
    /// Parent of the bullets. If null, the ship's parent is used. Otherwise, bulletsContainer must have the same
    /// transform as the parent of shotSpawnPoint, because new bullets get the local position of shotSpawnPoint.
    engine::Ref<engine::Object> bulletsContainer;
    engine::AudioClip audioFire;
    engine::Ref<Shield> shield;
    engine::Ref<engine::ParticleSystem> engineParticleSystem;

    bool HasEnemy() const;
    glm::vec3 StartPosition() const { return startPosition; } ///< the ship's position if the player's value is 0
    bool ShieldEnabled() const { return shield->IsActive(); }
    bool InZone() const;
    game_host::IGameDevice* Device() const; ///< returns null if the player has no device

    void SetPosition(glm::vec3 start);
    void SetColor(engine::Color color);
    void SetEnemy(SpaceHostile& hostile);
    void OnEnemyDestroyed(); ///< lets the next enemy attack
    void AddScore(int score);
    void Dispose();

    void OnCreated() override;
    void OnFrame(float seconds) override;
    void OnLateFrame(float seconds) override;
    void OnTriggerEnter(engine::Collider& other) override;

private:
    int Column() const;
    void Shoot(float seconds);
    void OnHit(engine::Object& danger, int damage);
    void MoveLeft(float distance);
    void OnLifeLost();

    Gun gun;
    glm::vec3 startPosition{0};
    glm::vec3 destination{0};
    glm::vec3 velocity{0};
    engine::Ref<SpaceHostile> enemy;

    BOOST_DESCRIBE_CLASS(PlayerSpaceship, (Entity<ModelSpaceship>),
                         (Value, shotSpawnPoint, bulletTemplate, deathFXTemplate, hitFXTemplate, bulletsContainer,
                          audioFire, shield, engineParticleSystem),
                         (), ())
};

} // namespace games::space
