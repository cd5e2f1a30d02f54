#include "games/defense/cast/Fire.h"

#include "games/defense/cast/LookAtObject.h"
#include "games/defense/enemies/CenterEnemy.h"

namespace games::defense {

using engine::World;

void Fire::OnCreated() {
    if (!animator)
        animator = Get<engine::Animator>();
    if (!iAreaDetector)
        iAreaDetector = Get<IDetectorEnemy>();
}

void Fire::OnEnabled() {
    iAreaDetector->OnTargetDetection.AddUnique({this, &Fire::SetTarget});
    playerController->OnProgressCastFinihed.AddUnique({this, castAtTarget});
}

void Fire::OnDisabled() {
    if (iAreaDetector)
        iAreaDetector->OnTargetDetection.Remove({this, &Fire::SetTarget});
    if (playerController)
        playerController->OnProgressCastFinihed.Remove({this, castAtTarget});
}

void Fire::Cast(engine::Object* group) {
    // In the castle game, a new spell doesn't interrupt a running attack.
    if (!group || (MageInitialize::IsCastleGame() && !isReady))
        return;
    target = group;
    StartAttack(true);
}

void Fire::FailCast(engine::Object*) {
    if (isReady)
        StartAttack(false);
}

void Fire::StartAttack(bool isSuccess) {
    animator->SetTrigger("attack");
    isReady = false;
    isSuccessCust = isSuccess;
}

void Fire::InstantiateCast() {
    isSuccessCust ? InstantiateProjectile() : InstantiateFailVFX();
}

void Fire::InstantiateProjectile() {
    const bool isFlying = projectile->GetInSubtree<Projectile>(true)->isProjectile;
    if (!isFlying && !target)
        return;
    const glm::vec3 place = (isFlying ? instantiateTransform : target)->transform.Position();
    auto& made = World::Get().Instantiate(*projectile, place, projectile->transform.LocalRotation());
    made.GetInSubtree<Projectile>()->Initialize(ProjectileSource::Mage, observer, target);
    auto* look = made.GetInSubtree<LookAtObject>();
    if (!look || !target)
        return;
    auto* center = isFlying ? target->GetInSubtree<CenterEnemy>() : nullptr;
    look->SetTarget(center ? &center->GetObject() : target.Get());
}

void Fire::InstantiateFailVFX() {
    if (failVFX)
        World::Get().Instantiate(*failVFX, instantiateTransform->transform.Position(),
                                 instantiateTransform->transform.Rotation());
    animator->SetTrigger("fail");
}

void Fire::SetProjectile(engine::Object* prefab) {
    if (prefab && prefab->GetInSubtree<Projectile>(true))
        projectile = prefab;
}

} // namespace games::defense
