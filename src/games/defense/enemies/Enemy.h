#pragma once

#include "games/defense/enemies/AnimationController.h"

namespace games::defense {

/// A creature in a group. Its object needs an AnimationController. EnableOutline and EnemySideChanger are optional.
class Enemy : public engine::Component {
public:
    void Init(engine::Object& group);

    /// Despite its name, plays the animation of a defeated enemy. In the forest game, the enemy turns around and runs
    /// away. In the castle game, it dies.
    void SetAnimationIdle();
    void SetAnimationAttack();
    void SetStandardVisualState();
    void SetDefeatedVisualState();
    void ActivateOutline();
    void DeactivateOutline();
    void WeaponSetEnable(bool isAttack);

private:
    AnimationController& Controller() const { return *Get<AnimationController>(); }

    BOOST_DESCRIBE_CLASS(Enemy, (Component), (), (), ())
};

} // namespace games::defense
