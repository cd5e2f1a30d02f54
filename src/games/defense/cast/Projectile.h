#pragma once

#include "games/defense/cast/HitEffect.h"
#include "games/defense/cast/TargetObserver.h"
#include "games/defense/field/DefenseComponent.h"

namespace games::defense {

enum class ProjectileSource { Archers = 0, Mage = 1 };
BOOST_DESCRIBE_ENUM(ProjectileSource, Archers, Mage)

/// A spell or an arrow, which hits only its own target. A mage's hit gives points, an archer's hit costs some.
class Projectile : public DefenseComponent {
public:
    engine::Ref<engine::Object> hitProjectile; ///< created where it hits
    bool isDestroyHit = false; ///< removes hitProjectile when its particles have ended
    engine::Ref<HitEffect> hitEffect; ///< runs on the group before the hit counts
    bool isProjectile = true; ///< true: it flies; false: it appears at the group

    void Initialize(ProjectileSource source, TargetObserver* observer, engine::Object* enemyGroup);
    void OnTriggerEnter(engine::Collider& other) override;

private:
    static constexpr float nextTargetDelay = 1.3f; ///< seconds from a hit until the next target is announced
    static constexpr float spellRest = 3; ///< seconds that a spell that doesn't fly remains after its hit

    engine::Routine Strike(engine::Ref<Target> struck);
    bool Score(Target& struck);
    void ShowHit(const Target& struck);
    void End();

    ProjectileSource projectileSource = ProjectileSource::Mage;
    engine::Ref<TargetObserver> targetObserver; ///< null for archers
    engine::Ref<engine::Object> targetEnemyGroup;
    bool isStriking = false;

    BOOST_DESCRIBE_CLASS(Projectile, (DefenseComponent), (hitProjectile, isDestroyHit, hitEffect, isProjectile), (), ())
};

} // namespace games::defense
