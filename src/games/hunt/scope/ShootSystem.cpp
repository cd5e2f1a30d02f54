#include "games/hunt/scope/ShootSystem.h"

#include "engine/physics/Physics.h"
#include "engine/render/RenderRegistry.h"
#include "games/hunt/scope/MainCamera.h"
#include "widgets/UiRoot.h"

namespace games::hunt {

void ShootSystem::Shoot() {
    if (reload.IsRunning())
        return;
    const auto& screen = *crosshair->GetObject().GetInSelfOrParents<widgets::UiRoot>();
    const glm::vec2 place = screen.WorldToViewport(crosshair->GetTransform().Position());
    const auto ray =
        MainCamera::Instance()->Get->ScreenRay(place * glm::vec2(engine::RenderRegistry::Get().ScreenSize()));
    weaponShooting();
    const auto hit = engine::Physics::Get().CastSphere(ray.origin, shootRadius, ray.direction,
                                                       engine::Physics::unlimited, raycastLayers);
    if (auto* enemy = hit ? hit->collider->GetObject().Root().GetInSubtree<EnemyControl>() : nullptr)
        enemyKilled(enemy);
    reload = StartRoutine(ReloadRoutine());
}

engine::Routine ShootSystem::ReloadRoutine() {
    co_await engine::Seconds(HuntSettings().ShootDelay);
}

} // namespace games::hunt
