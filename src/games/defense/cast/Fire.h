#pragma once

#include "engine/render/Animator.h"
#include "games/defense/cast/Projectile.h"

namespace games::defense {

/// The mage's attack: a released spell starts the animation, and that lets the projectile go.
class Fire : public engine::Component {
public:
    engine::Ref<IDetectorEnemy> iAreaDetector; ///< none: on this object, as the animator
    engine::Ref<engine::Animator> animator;
    engine::Ref<engine::Object> instantiateTransform; ///< the hand
    engine::Ref<engine::Object> projectile; ///< of the current level
    engine::Ref<engine::Object> failVFX; ///< a cast that failed
    engine::Ref<TargetObserver> observer;
    engine::Ref<defense::PlayerController> playerController;

    void SetTarget(engine::Object* group) { target = group; }
    void Cast() { Cast(target); }
    void Cast(engine::Object* group);
    void FailCast(engine::Object*);
    void InstantiateCast(); ///< the animation calls it
    void InstantiateProjectile();
    void InstantiateFailVFX();
    void SetProjectile(engine::Object* prefab); ///< one without a Projectile changes nothing
    void SetProjectileFail(engine::Object* prefab) { failVFX = prefab; }
    void SetReady(bool ready) { isReady = ready; }

    void OnCreated() override;
    void OnEnabled() override;
    void OnDisabled() override;

private:
    static constexpr void (Fire::*castAtTarget)() = &Fire::Cast;

    void StartAttack(bool isSuccess);

    engine::Ref<engine::Object> target;
    bool isReady = true;
    bool isSuccessCust = false;

    BOOST_DESCRIBE_CLASS(Fire, (Component),
                         (iAreaDetector, animator, instantiateTransform, projectile, failVFX, observer,
                          playerController, FailCast, InstantiateCast),
                         (), ())
};

} // namespace games::defense
