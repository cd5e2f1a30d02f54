#include "games/defense/castle/CustleDestructionSystem.h"

#include "engine/core/Random.h"

namespace games::defense {

void CustleDestructionSystem::OnCreated() {
    if (!iHaveDestructionEvent)
        iHaveDestructionEvent = Get<IHaveDestructionEvent>();
    if (!iHaveRecoveryEvent)
        iHaveRecoveryEvent = Get<IHaveRecoveryEvent>();
}

void CustleDestructionSystem::OnEnabled() {
    iHaveDestructionEvent->OnDestructionEvent.AddUnique({this, &CustleDestructionSystem::DestroyObject});
    iHaveRecoveryEvent->OnRecoveryEvent.AddUnique({this, &CustleDestructionSystem::RecoveryObject});
}

void CustleDestructionSystem::OnDisabled() {
    if (iHaveDestructionEvent)
        iHaveDestructionEvent->OnDestructionEvent.Remove({this, &CustleDestructionSystem::DestroyObject});
    if (iHaveRecoveryEvent)
        iHaveRecoveryEvent->OnRecoveryEvent.Remove({this, &CustleDestructionSystem::RecoveryObject});
}

Battlements* CustleDestructionSystem::PickRandomSection(bool isDestroyed) const {
    std::vector<Battlements*> fitting;
    for (auto& each : battlements)
        if (each->IsDestroy() == isDestroyed)
            fitting.push_back(each);
    return fitting.empty() ? nullptr : engine::Random::Shared().Pick(fitting);
}

void CustleDestructionSystem::DestroyObject() {
    if (auto* whole = PickRandomSection(false))
        whole->DestroyObject();
}

void CustleDestructionSystem::RecoveryObject() {
    if (auto* destroyed = PickRandomSection(true))
        destroyed->RecoveryObject();
}

void CustleDestructionSystem::RecoveryAll() {
    for (auto& each : battlements)
        each->RecoveryObject();
}

} // namespace games::defense
