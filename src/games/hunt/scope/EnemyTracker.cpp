#include "games/hunt/scope/EnemyTracker.h"

#include "games/hunt/enemies/QuaternionHelper.h"
#include "games/hunt/scope/ScopeProgress.h"

namespace games::hunt {

void EnemyTracker::OnCreated() {
    target = &GetObject();
    defaultRotation = GetTransform().Euler();
}

void EnemyTracker::Init() {
    auto& enemies = *EnemyCollection::Instance();
    OnFirstEnemyChanged(enemies.FirstEnemy());
    enemies.FirstEnemyChanged.AddUnique({this, &EnemyTracker::OnFirstEnemyChanged});
    enemies.TargetEnemyChanged.AddUnique({this, &EnemyTracker::OnTargetEnemyChanged});
}

void EnemyTracker::StopTracking() {
    EnemyCollection::Instance()->FirstEnemyChanged.Remove({this, &EnemyTracker::OnFirstEnemyChanged});
}

void EnemyTracker::OnFirstEnemyChanged(EnemyControl* enemy) {
    target = &GetObject();
    StopAllRoutines();
    if (enemy)
        StartRoutine(TimeoutRoutine(enemy));
}

engine::Routine EnemyTracker::TimeoutRoutine(EnemyControl* enemy) {
    co_await engine::Seconds(changeTimeoutSecond);
    target = &enemy->GetObject().Root();
}

float EnemyTracker::CurrentRotationSpeed() const {
    return engine::Lerp(baseRotationTrackingSpeed, maxRotationTrackingSpeed,
                        ScopeProgress::Instance()->PositionNormalize() + progressSpeedChangeOffset);
}

void EnemyTracker::RotateTowards(const glm::quat& wanted, float seconds) {
    const glm::quat from = GetTransform().Rotation();
    float part = CurrentRotationSpeed() * seconds;
    const float angle = glm::degrees(2 * std::acos(std::min(std::abs(glm::dot(from, wanted)), 1.f)));
    if (maxDegreesPerSecond > 0 && angle * part > maxDegreesPerSecond * seconds)
        part = maxDegreesPerSecond * seconds / angle;
    GetTransform().SetRotation(engine::Lerp(from, wanted, part));
}

void EnemyTracker::OnLateFrame(float seconds) {
    if (!IsInitialized() || !target)
        return;
    auto& own = GetTransform();
    const glm::vec3 goal = target->transform.Position();
    if (useRotate && !QuaternionHelper::IsZero(goal - own.Position())) {
        const glm::vec3 angles = engine::ToEuler(engine::LookRotation(goal - own.Position()));
        const glm::bvec3 turns{rotateXAxis, rotateYAxis, rotateZAxis};
        const glm::quat wanted = engine::FromEuler(glm::mix(defaultRotation, angles, turns));
        RotateTowards(wanted, seconds);
    }
    if (usePosition) {
        const glm::vec3 wanted = glm::mix(own.Position(), goal, glm::bvec3{moveXAxis, moveYAxis, moveZAxis});
        own.SetPosition(engine::Lerp(own.Position(), wanted, positionTrackingSpeed * seconds));
    }
}

} // namespace games::hunt
