#pragma once

#include "engine/sound/AudioSource.h"
#include "games/defense/forest/FadeInOutEffect.h"
#include "games/defense/forest/LightForestBehavior.h"

namespace games::defense {

/// Makes the forest react to enemies. When a group of enemies reaches the mage, who is the player's character, the
/// screen darkens and a tree begins to look evil. For each group that the mage defeats, a tree looks normal again.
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
