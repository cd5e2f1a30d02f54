#pragma once

#include "engine/sound/AudioSource.h"
#include "games/defense/forest/Dimming.h"
#include "games/defense/forest/LightForestBehavior.h"

namespace games::defense {

/// The forest answers: it darkens and a tree falls ill when a group gets through, and one heals for each that was
/// freed.
class FailAttackEnemy : public engine::Component {
public:
    engine::Ref<engine::AudioSource> source;
    engine::Ref<TargetObserver> targetObserver;
    engine::Ref<defense::LightForestBehavior> lightForestBehavior;
    engine::Ref<defense::EnemyAttackEffect> enemyAttackEffect;

    void OnFail();
    void OnEnemyDefeated();

    void OnEnabled() override;
    void OnDisabled() override;

private:
    BOOST_DESCRIBE_CLASS(FailAttackEnemy, (Component), (source, targetObserver, lightForestBehavior, enemyAttackEffect),
                         (), ())
};

} // namespace games::defense
