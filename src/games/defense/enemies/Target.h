#pragma once

#include "games/defense/enemies/EnemyGroup.h"
#include "games/defense/enemies/Move.h"

namespace games::defense {

enum class TargetType { Default = 0, Bonus = 1 };
BOOST_DESCRIBE_ENUM(TargetType, Default, Bonus)

/// The handle of a group, for all that can happen to it from outside.
class Target : public engine::Component {
public:
    engine::Ref<engine::Object> particles; ///< stays behind where the group ends
    TargetType type = TargetType::Default;
    engine::Event<> OnKillAction;
    engine::Event<> OnDeathAction;

    bool IsDie() const { return isDie; }
    void Kill(); ///< a hit: freed in the forest, out of the game at the castle
    void Death(); ///< it goes
    void StartMoving();
    void StopMoving();
    void SetAttack() { Group().SetAnimationAttack(); }

    EnemyGroup& Group() const { return *Get<EnemyGroup>(); }

private:
    bool isDie = false;

    BOOST_DESCRIBE_CLASS(Target, (Component), (particles, type, OnKillAction, OnDeathAction), (), ())
};

} // namespace games::defense
