#pragma once

#include "games/defense/enemies/EnemyGroup.h"
#include "games/defense/enemies/Move.h"

namespace games::defense {

enum class TargetType { Default = 0, Bonus = 1 };
BOOST_DESCRIBE_ENUM(TargetType, Default, Bonus)

/// Interface of a group to everything that affects it from outside.
class Target : public engine::Component {
public:
    engine::Ref<engine::Object> particles; ///< created where the group was when it dies
    TargetType type = TargetType::Default;
    engine::Event<> OnKillAction;
    engine::Event<> OnDeathAction;

    bool IsDie() const { return isDie; }
    void Kill(); ///< handles a hit: frees the group in the forest, defeats it at the castle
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
