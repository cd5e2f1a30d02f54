#include "games/defense/castle/Archers.h"

#include "engine/core/Random.h"
#include "games/defense/cast/LookAtObject.h"
#include "games/defense/cast/Projectile.h"

namespace games::defense {

void Archers::Attack() {
    auto* target = targetQueue->Dequeue();
    if (!target)
        return;
    auto& point = *engine::Random::Shared().Pick(attackPoints);
    auto& arrow = engine::World::Get().Instantiate(*attackPrefab, point.transform.Position(),
                                                   attackPrefab->transform.LocalRotation());
    arrow.GetInSubtree<Projectile>()->Initialize(ProjectileSource::Archers, nullptr, &target->GetObject());
    if (auto* look = arrow.Get<LookAtObject>())
        look->SetTarget(&target->GetObject());
}

} // namespace games::defense
