#include "games/space/battle/Healer.h"

#include "engine/physics/Collider.h"
#include "games/flight/Base.h"

namespace games::space {

void Healer::OnCreated() {
    ApproachingObject::OnCreated();
    aid = Model->Aid();
    flight::StartFlyingLeft(GetObject(), float(Model->Speed()));
}

void Healer::OnTriggerEnter(engine::Collider& other) {
    auto& met = other.GetObject();
    if (!InUse || met.Get<Bullet>() || met.Get<Shield>())
        return;
    Stop();
    if (met.Get<PlayerSpaceship>() && IsDevicesReady()) // otherwise, nothing is repaired
        SpawnEffect(aidEffectTemplate, GetObject());
}

} // namespace games::space
