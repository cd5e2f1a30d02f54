#include "games/defense/cast/Projectile.h"

#include "engine/render/ParticleSystem.h"

namespace games::defense {

void Projectile::Initialize(ProjectileSource source, TargetObserver* observer, engine::Object* enemyGroup) {
    projectileSource = source;
    targetObserver = observer;
    targetEnemyGroup = enemyGroup;
}

void Projectile::OnTriggerEnter(engine::Collider& other) {
    auto* struck = other.GetObject().Get<Target>();
    if (isStrikeRunning || !struck || (targetObserver && targetObserver->CurrentTarget() != &other.GetObject()))
        return;
    StartRoutine(Strike(struck));
}

engine::Routine Projectile::Strike(engine::Ref<Target> struck) {
    isStrikeRunning = true;
    if (hitEffect)
        co_await hitEffect->StartEffect(&struck->GetObject());
    if (struck && Score(*struck)) {
        ShowHit(*struck);
        End();
    } else {
        isStrikeRunning = false;
    }
}

bool Projectile::Score(Target& struck) {
    if (projectileSource == ProjectileSource::Archers) {
        if (targetEnemyGroup.Get() != &struck.GetObject())
            return false;
        struck.Kill();
        ChangePoints(-Config().AddedPoint);
        return true;
    }
    if (!targetObserver || targetObserver->CurrentTarget() != &struck.GetObject())
        return false;
    targetObserver->RemoveLastTarget(&struck.GetObject());
    targetObserver->SetTimerBeforeNewTarget(nextTargetDelay);
    struck.Kill();
    ChangePoints(Config().AddedPoint);
    return true;
}

void Projectile::ShowHit(const Target& struck) {
    if (!hitProjectile)
        return;
    auto& hit = engine::World::Get().Instantiate(*hitProjectile, GetTransform().Position(), GetTransform().Rotation());
    if (auto* sized = hit.Get<IEffectSizeChangeable>())
        sized->ChangeSize(glm::vec3(FirstMeshRadius(struck.GetObject())));
    if (auto* particles = hit.GetInSubtree<engine::ParticleSystem>(); particles && isDestroyHit)
        hit.DestroyAfter(particles->duration);
}

void Projectile::End() {
    if (isProjectile)
        return GetObject().Destroy();
    if (auto* reach = Get<engine::SphereCollider>())
        reach->SetEnabled(false);
    GetObject().DestroyAfter(removalDelay);
}

} // namespace games::defense
