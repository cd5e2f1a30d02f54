#pragma once

#include "games/defense/enemies/EnemyGroup.h"
#include "games/defense/enemies/Move.h"

namespace games::defense {

enum class TargetType { Default = 0, Bonus = 1 };
BOOST_DESCRIBE_ENUM(TargetType, Default, Bonus)

/// Allows other objects to hit, stop and remove a group of enemies.
class Target : public engine::Component {
public:
    engine::Ref<engine::Object> particles; ///< template of an effect that Death() creates
    TargetType type = TargetType::Default;
    engine::Event<> OnKillAction;
    engine::Event<> OnDeathAction;

    bool IsDead() const { return isDie; }
    /// Defeats this group of enemies. In the forest game, the enemies walk home. In the castle game, they fall over.
    void Kill();
    void Death(); ///< removes this group of enemies at once, whether it was defeated or not
    void StartMoving();
    void StopMoving();
    void SetAttack() { Group().SetAnimationAttack(); }

    EnemyGroup& Group() const { return *Get<EnemyGroup>(); }

private:
    bool isDie = false;

    BOOST_DESCRIBE_CLASS(Target, (Component), (particles, type, OnKillAction, OnDeathAction), (), ())
};

} // namespace games::defense
