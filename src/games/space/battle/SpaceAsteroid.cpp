#include "games/space/battle/SpaceAsteroid.h"

#include "engine/physics/Collider.h"
#include "framework/core/ComponentRandomRotate.h"
#include "games/flight/Base.h"

namespace games::space {

using namespace framework::core;

void SpaceAsteroid::OnCreated() {
    ApproachingObject::OnCreated();
    flight::StartFlyingLeft(GetObject(), 10);
    GetObject().Add<ComponentRandomRotate>().Play();
}

void SpaceAsteroid::Play() {
    damage = Model->Damage();
    ApproachingObject::Play();
}

void SpaceAsteroid::Stop() {
    if (!InUse)
        return;
    if (target)
        target->AddScore(Model->Points());
    ApproachingObject::Stop();
}

void SpaceAsteroid::OnTriggerEnter(engine::Collider& other) {
    auto& met = other.GetObject();
    auto* bullet = met.Get<Bullet>();
    if (!InUse || (!bullet && !met.Get<PlayerSpaceship>()))
        return;
    if (bullet)
        bullet->Stop();
    Stop();
    SpawnEffect(explosionTemplate, GetObject());
    if (bullet)
        Count(AchieveCustomCounters::ObstacleKill);
}

} // namespace games::space
