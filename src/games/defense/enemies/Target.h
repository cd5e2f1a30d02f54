#pragma once

#include "games/defense/enemies/EnemyGroup.h"
#include "games/defense/enemies/Move.h"

namespace games::defense {

enum class TargetType { Default = 0, Bonus = 1 };
BOOST_DESCRIBE_ENUM(TargetType, Default, Bonus)

/// Allows other objects to hit, stop and remove a group of enemies.
class Target : public engine::Component {
public:
    engine::Ref<engine::Object> particles; ///< template of an effect that is created when the group is removed
    TargetType type = TargetType::Default;
    engine::Event<> OnKillAction;
    engine::Event<> OnDeathAction;

    bool IsDie() const { return isDie; }
    void Kill(); ///< disenchants the group in the forest game, defeats it in the castle game
    void Death(); ///< removes the group
    void StartMoving();
    void StopMoving();
    void SetAttack() { Group().SetAnimationAttack(); }

    EnemyGroup& Group() const { return *Get<EnemyGroup>(); }

private:
    bool isDie = false;

    BOOST_DESCRIBE_CLASS(Target, (Component), (particles, type, OnKillAction, OnDeathAction), (), ())
};

} // namespace games::defense
