#pragma once

#include "engine/render/Animator.h"
#include "games/defense/cast/Projectile.h"

namespace games::defense {

/// The mage's attack. Starts the attack animation when a spell is released. The animation then calls InstantiateCast(),
/// which launches the projectile.
class Fire : public engine::Component {
public:
    engine::Ref<IDetectorEnemy> iAreaDetector; ///< if null, the IDetectorEnemy on this object is used
    engine::Ref<engine::Animator> animator; ///< if null, the Animator on this object is used
    engine::Ref<engine::Object> instantiateTransform; ///< the mage's hand, where projectiles start
    engine::Ref<engine::Object> projectile; ///< template of the current level's spell
    engine::Ref<engine::Object> failVFX; ///< template of the visual effect for a failed spell
    engine::Ref<TargetObserver> observer;
    engine::Ref<defense::PlayerController> playerController;

    void SetTarget(engine::Object* group) { target = group; }
    void Cast() { Cast(target); }
    void Cast(engine::Object* group);
    void FailCast(engine::Object*);
    void InstantiateCast(); ///< called by the attack animation
    void InstantiateProjectile();
    void InstantiateFailVFX();
    void SetProjectile(engine::Object* prefab); ///< ignores a template that has no Projectile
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
