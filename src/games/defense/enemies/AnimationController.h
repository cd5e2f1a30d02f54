#pragma once

#include "engine/render/Animator.h"
#include "games/defense/enemies/Weapon.h"

namespace games::defense {

/// Animates a creature. Its animation clips can call Death, EndAttack and TurningAround.
class AnimationController : public engine::Component {
public:
    engine::Ref<Weapon> weapon;
    engine::Ref<engine::Animator> animator; ///< null: the first one on this object or below

    void Initialize(engine::Object& ofGroup);

    void AttackAnimation() { SetTrigger("Attack"); }
    void HitAnimation(); ///< also makes the group run
    void HitEffectAnimation() { SetTrigger("HitEffectTrigger"); }
    void DieAnimation() { SetTrigger("isDie"); }

    void Death(); ///< removes the whole group
    void EndAttack();
    void TurningAround(); ///< turns the creature and its group around, and makes them run back

private:
    static constexpr float turnTime = 0.5f; ///< seconds

    void SetTrigger(const char* name);
    engine::Routine TurnMonsterAroundCoroutine();

    engine::Ref<engine::Object> group;

    BOOST_DESCRIBE_CLASS(AnimationController, (Component), (weapon, animator, Death, EndAttack, TurningAround), (), ())
};

} // namespace games::defense
