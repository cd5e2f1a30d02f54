#pragma once

#include "engine/render/ParticleSystem.h"
#include "framework/core/Entity.h"
#include "games/space/battle/Gun.h"
#include "games/space/battle/Shield.h"
#include "games/space/models/ModelSpaceship.h"

namespace games::space {

class SpaceHostile;

/// A player's ship. It moves along its lane with the value and fires automatically. Its shield is up while the value is
/// in the target frame. Its Id is that of the device.
class PlayerSpaceship : public framework::core::Entity<ModelSpaceship> {
public:
    float Value = 0; ///< used while the device isn't connected
    engine::Ref<engine::Object> shotSpawnPoint; ///< outside the ship's own collider
    engine::Ref<engine::Object> bulletTemplate, deathFXTemplate;
    engine::Ref<engine::Object> hitFXTemplate; ///< shown when something gets through the shield
    /// Needs the same transform as the muzzle's parent. Null means the ship's parent.
    engine::Ref<engine::Object> bulletsContainer;
    engine::AudioClip audioFire;
    engine::Ref<Shield> shield;
    engine::Ref<engine::ParticleSystem> engineParticleSystem;

    bool HasEnemy() const;
    glm::vec3 StartPosition() const { return startPosition; } ///< start of the lane, at value 0
    bool ShieldEnabled() const { return shield->IsActive(); }
    bool InZone() const;
    game_host::IGameDevice* Device() const; ///< null: the ship stays where Value says

    void SetPosition(glm::vec3 start);
    void SetColor(engine::Color color);
    void SetEnemy(SpaceHostile& hostile);
    void EnemyDied(); ///< makes room for the next one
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
    glm::vec3 currentPosition{0}; ///< position that it moves to
    glm::vec3 velocity{0};
    engine::Ref<SpaceHostile> enemy;

    BOOST_DESCRIBE_CLASS(PlayerSpaceship, (Entity<ModelSpaceship>),
                         (Value, shotSpawnPoint, bulletTemplate, deathFXTemplate, hitFXTemplate, bulletsContainer,
                          audioFire, shield, engineParticleSystem),
                         (), ())
};

} // namespace games::space
