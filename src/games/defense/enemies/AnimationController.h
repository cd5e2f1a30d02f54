#pragma once

#include "engine/render/Animator.h"
#include "games/defense/enemies/Weapon.h"

namespace games::defense {

/// Moves a creature. Its clips may call Death, EndAttack and TurningAround.
class AnimationController : public engine::Component {
public:
    engine::Ref<Weapon> weapon;
    engine::Ref<engine::Animator> animator; ///< none: the first one on this object or below

    void Initialize(engine::Object& ofGroup);

    void AttackAnimation() { SetTrigger("Attack"); }
    void HitAnimation(); ///< free of the spell, it runs
    void HitEffectAnimation() { SetTrigger("HitEffectTrigger"); }
    void DieAnimation() { SetTrigger("isDie"); }

    void Death(); ///< the whole group goes
    void EndAttack();
    void TurningAround(); ///< runs back to where it came from, and the group with it

private:
    static constexpr float turnTime = 0.5f; ///< seconds

    void SetTrigger(const char* name);
    engine::Routine TurnMonsterAroundCoroutine();

    engine::Ref<engine::Object> group;

    BOOST_DESCRIBE_CLASS(AnimationController, (Component), (weapon, animator, Death, EndAttack, TurningAround), (), ())
};

} // namespace games::defense
