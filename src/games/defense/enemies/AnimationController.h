#pragma once

#include "engine/render/Animator.h"
#include "games/defense/enemies/Weapon.h"

namespace games::defense {

/// Animates a creature in a group of enemies. The animation clips can call Death, EndAttack and TurningAround.
class AnimationController : public engine::Component {
public:
    engine::Ref<Weapon> weapon;
    engine::Ref<engine::Animator> animator; ///< if null, the first Animator on this object or a descendant is used

    void Initialize(engine::Object& ofGroup);

    void AttackAnimation() { SetTrigger("Attack"); }
    void HitAnimation(); ///< plays the reaction to a hit, and makes the creature's whole group move faster
    void HitEffectAnimation() { SetTrigger("HitEffectTrigger"); }
    void DieAnimation() { SetTrigger("isDie"); }

    /// Called when the death animation ends. Removes the creature's whole group of enemies, because they die together.
    void Death();
    void EndAttack();
    void TurningAround(); ///< turns the creature and its whole group around, and makes the group move faster

private:
    static constexpr float rotationTime = 0.5f; ///< seconds

    void SetTrigger(const char* name);
    engine::Routine TurnMonsterAroundCoroutine();

    engine::Ref<engine::Object> group;

    BOOST_DESCRIBE_CLASS(AnimationController, (Component), (weapon, animator, Death, EndAttack, TurningAround), (), ())
};

} // namespace games::defense
