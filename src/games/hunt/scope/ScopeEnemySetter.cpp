#include "games/hunt/scope/ScopeEnemySetter.h"

#include "engine/physics/Physics.h"
#include "games/hunt/scope/MainCamera.h"

namespace games::hunt {

void ScopeEnemySetter::Init() {
    StopAiming();
    enable = true;
    auto& enemies = *EnemyCollection::Instance();
    OnFirstEnemyChanged(enemies.FirstEnemy());
    enemies.FirstEnemyChanged.Add({this, &ScopeEnemySetter::OnFirstEnemyChanged});
    enemies.TargetEnemyChanged.Add({this, &ScopeEnemySetter::OnTargetEnemyChanged});
    if (enableTargetInterception)
        StartRoutine(CheckEnemy());
}

void ScopeEnemySetter::StopAiming() {
    auto& enemies = *EnemyCollection::Instance();
    enemies.FirstEnemyChanged.Remove({this, &ScopeEnemySetter::OnFirstEnemyChanged});
    enemies.TargetEnemyChanged.Remove({this, &ScopeEnemySetter::OnTargetEnemyChanged});
    StopAllRoutines();
    enable = false;
}

void ScopeEnemySetter::OnFirstEnemyChanged(EnemyControl* enemy) {
    enable = false;
    aimTransform->SetParent(nullptr);
    if (!enemy)
        return;
    currentEnemyControl = enemy;
    StartRoutine(AttachAimAfterTimeout(enemy));
    StartRoutine(AllowTargetChangeLater());
}

void ScopeEnemySetter::OnTargetEnemyChanged(EnemyControl* enemy) {
    if (enemy == currentEnemyControl)
        return;
    currentEnemyControl = enemy;
    Attach(*enemy);
}

void ScopeEnemySetter::Attach(EnemyControl& enemy) {
    aimTransform->SetParent(&enemy.GetObject().Root());
    aimTransform->transform.SetLocalPosition(glm::vec3(0));
}

engine::Routine ScopeEnemySetter::AttachAimAfterTimeout(EnemyControl* enemy) {
    co_await engine::Seconds(changeTimeoutSecond);
    Attach(*enemy);
}

engine::Routine ScopeEnemySetter::AllowTargetChangeLater() {
    co_await engine::Seconds(disableTimeoutSecond);
    enable = true;
}

EnemyControl* ScopeEnemySetter::FindEnemyInScope() const {
    const glm::vec3 eye = MainCamera::Instance()->Get->GetTransform().Position();
    const glm::vec3 way = glm::normalize(checkEnemyScope->transform.Position() - eye);
    const auto hit = engine::Physics::Get().CastSphere(eye, RayRadius, way, engine::Physics::unlimited, enemyLayer);
    return hit ? hit->collider->GetObject().Root().GetInSubtree<EnemyControl>() : nullptr;
}

engine::Routine ScopeEnemySetter::CheckEnemy() {
    while (true) {
        if (auto* enemy = enable ? FindEnemyInScope() : nullptr; enemy && enemy != currentEnemyControl) {
            EnemyCollection::Instance()->ChangeFirstEnemy(enemy);
            co_await engine::Seconds(CheckEnemySeconds);
        }
        co_await engine::Seconds(CheckEnemySeconds);
    }
}

} // namespace games::hunt
