#pragma once

#include "games/defense/cast/HitEffect.h"
#include "games/defense/cast/TargetObserver.h"
#include "games/defense/field/DefenseComponent.h"

namespace games::defense {

enum class ProjectileSource { Archers = 0, Mage = 1 };
BOOST_DESCRIBE_ENUM(ProjectileSource, Archers, Mage)

/// A spell or an arrow, which can only hit its own target. The player gains points when the mage hits, and loses points
/// when an archer hits.
class Projectile : public DefenseComponent {
public:
    engine::Ref<engine::Object> hitProjectile; ///< template of an effect that is created at the position of the hit
    bool isDestroyHit = false; ///< if true, removes the hitProjectile effect when its particles have ended
    engine::Ref<HitEffect> hitEffect; ///< effect that runs on the group before the hit counts
    bool isProjectile = true; ///< true if it flies, false if it appears at the group

    void Initialize(ProjectileSource source, TargetObserver* observer, engine::Object* enemyGroup);
    void OnTriggerEnter(engine::Collider& other) override;

private:
    static constexpr float nextTargetDelay = 1.3f; ///< seconds from a hit until the next target is chosen
    static constexpr float spellRest = 3; ///< seconds for which a non-flying spell remains after its hit

    engine::Routine Strike(engine::Ref<Target> struck);
    bool Score(Target& struck);
    void ShowHit(const Target& struck);
    void End();

    ProjectileSource projectileSource = ProjectileSource::Mage;
    engine::Ref<TargetObserver> targetObserver; ///< null for an archer's arrow
    engine::Ref<engine::Object> targetEnemyGroup;
    bool isStriking = false;

    BOOST_DESCRIBE_CLASS(Projectile, (DefenseComponent), (hitProjectile, isDestroyHit, hitEffect, isProjectile), (), ())
};

} // namespace games::defense
