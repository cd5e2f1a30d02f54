#pragma once

#include "games/defense/cast/HitEffect.h"
#include "games/defense/cast/TargetObserver.h"
#include "games/defense/field/DefenseComponent.h"

namespace games::defense {

enum class ProjectileSource { Archers = 0, Mage = 1 };
BOOST_DESCRIBE_ENUM(ProjectileSource, Archers, Mage)

/// A spell of the mage or an arrow of an archer. It can only hit its own target. Both defeat enemies, but the player
/// gains points if the mage hits, and loses points if an archer hits.
class Projectile : public DefenseComponent {
public:
    engine::Ref<engine::Object> hitProjectile; ///< template of the effect created at the point of impact
    bool isDestroyHit = false; ///< if true, removes the hitProjectile effect when it stops emitting particles
    /// Effect on the group of enemies that was hit. The player's points only change after the effect has ended.
    engine::Ref<HitEffect> hitEffect;
    bool isProjectile = true; ///< if true, the spell flies to its target; if false, it appears at the target's position

    void Initialize(ProjectileSource source, TargetObserver* observer, engine::Object* enemyGroup);
    void OnTriggerEnter(engine::Collider& other) override;

private:
    static constexpr float nextTargetDelay = 1.3f; ///< seconds from a hit until the next target is chosen
    /// Seconds from a hit until the spell is removed. Only used if isProjectile is false.
    static constexpr float removalDelay = 3;

    engine::Routine Strike(engine::Ref<Target> struck);
    bool Score(Target& struck);
    void ShowHit(const Target& struck);
    void End();

    ProjectileSource projectileSource = ProjectileSource::Mage;
    engine::Ref<TargetObserver> targetObserver; ///< null for an archer's arrow
    engine::Ref<engine::Object> targetEnemyGroup;
    bool isStrikeRunning = false;

    BOOST_DESCRIBE_CLASS(Projectile, (DefenseComponent), (hitProjectile, isDestroyHit, hitEffect, isProjectile), (), ())
};

} // namespace games::defense
