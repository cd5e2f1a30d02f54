#pragma once

#include "games/defense/enemies/AnimationController.h"

namespace games::defense {

/// One creature of a group. What it can do is on the same object: AnimationController, EnableOutline and, where it
/// changes sides, EnemySideChanger.
class Enemy : public engine::Component {
public:
    void Init(engine::Object& group);

    void SetAnimationIdle(); ///< it was hit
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
