#pragma once

#include "games/defense/cast/HitEffect.h"
#include "games/defense/cast/TargetObserver.h"
#include "games/defense/field/DefenseComponent.h"

namespace games::defense {

enum class ProjectileSource { Archers = 0, Mage = 1 };
BOOST_DESCRIBE_ENUM(ProjectileSource, Archers, Mage)

/// A spell or an arrow. It strikes one group, that which it was meant for; a mage's hit gives points, and the archers'
/// help takes some.
class Projectile : public DefenseComponent {
public:
    engine::Ref<engine::Object> hitProjectile; ///< stays where it hits
    bool isDestroyHit = false; ///< and goes when its particles have had their time
    engine::Ref<HitEffect> hitEffect; ///< happens to the group before the hit counts
    bool isProjectile = true; ///< it flies; else it comes up where the group is

    void Initialize(ProjectileSource source, TargetObserver* observer, engine::Object* enemyGroup);
    void OnTriggerEnter(engine::Collider& other) override;

private:
    static constexpr float nextTargetDelay = 1.3f; ///< seconds from a hit until the next target is announced
    static constexpr float spellRest = 3; ///< seconds that a spell stays after its hit

    engine::Routine Strike(engine::Ref<Target> struck);
    bool Score(Target& struck);
    void ShowHit(const Target& struck);
    void End();

    ProjectileSource projectileSource = ProjectileSource::Mage;
    engine::Ref<TargetObserver> targetObserver; ///< none for archers
    engine::Ref<engine::Object> targetEnemyGroup;
    bool isStriking = false;

    BOOST_DESCRIBE_CLASS(Projectile, (DefenseComponent), (hitProjectile, isDestroyHit, hitEffect, isProjectile), (), ())
};

} // namespace games::defense
