#include "games/defense/cast/TargetObserver.h"

#include "games/defense/field/MageInitialize.h"

namespace games::defense {

void TargetObserver::OnCreated() {
    if (!spawner)
        spawner = Get<IInstantiateEntity>();
}

void TargetObserver::OnDisabled() {
    if (spawner)
        spawner->OnPrefabInstantiate.Remove({this, &TargetObserver::AddTarget});
}

void TargetObserver::AddTarget(engine::Object* group) {
    if (!group)
        return;
    targets.emplace_back(group);
    if (targets.size() == 1)
        SetNewTarget();
}

void TargetObserver::SetNewTarget() {
    OnFailTargetDetection(currentTarget);
    PopDeadTargets();
    if (targets.empty())
        return OnTargetDetection(nullptr);
    engine::Object* next = targets.front();
    for (auto& look : looks)
        look->SetTarget(next);
    playerController->SetIsCasting(true);
    OnTargetDetection(next);
    currentTarget = next;
}

void TargetObserver::RemoveLastTarget(engine::Object*) {
    if (!targets.empty())
        targets.pop_front();
}

void TargetObserver::SetTimerBeforeNewTarget(float timer) {
    delay = timer;
    isWaitingEnemyDeath = true;
}

bool TargetObserver::IsAlive(const engine::Object* group) {
    return group && !group->Get<Target>()->IsDead();
}

void TargetObserver::PopDeadTargets() {
    while (!targets.empty() && !IsAlive(targets.front()))
        targets.pop_front();
}

void TargetObserver::OnGameTick(float seconds) {
    if (isPause)
        return;
    if (isWaitingEnemyDeath) {
        delay -= seconds;
        if (delay > 0)
            return;
        SetNewTarget();
        isWaitingEnemyDeath = false;
    } else if (!targets.empty() && !IsAlive(currentTarget)) {
        // The current target died or disappeared without being hit by the mage. Only a hit starts the timer for the
        // next target, so choose the next target now.
        PopDeadTargets();
        if (!targets.empty())
            SetNewTarget();
    }
}

void TargetObserver::OnTriggerEnter(engine::Collider& other) {
    auto* target = other.GetObject().Get<Target>();
    if (!target)
        return;
    const bool isForest = !MageInitialize::IsCastleGame();
    if (isForest && target->IsDead())
        return OnEnemyDefeated();
    const bool isCurrent = &other.GetObject() == currentTarget.Get();
    const bool isCasting = playerController->IsPreparingSpell();
    if (isCasting || !isCurrent)
        RemoveLastTarget(&other.GetObject());
    if (!isCasting || !isCurrent)
        return;
    SetNewTarget();
    if (isForest)
        OnEnemyHitTarget();
}

} // namespace games::defense
