#include "games/hunt/enemies/EnemyControl.h"

#include "engine/core/Clock.h"
#include "engine/render/Animator.h"
#include "games/hunt/enemies/EnemyCollection.h"
#include "games/hunt/enemies/QuaternionHelper.h"

namespace games::hunt {

void EnemyControl::OnCreated() {
    if (auto* animator = GetObject().Root().GetInSubtree<engine::Animator>(true)) {
        model = &animator->GetObject();
        modelParent = model->Parent();
    }
}

void EnemyControl::ReattachModel() {
    if (model && modelParent && model->Parent() != modelParent)
        model->SetParent(modelParent, false);
}

void EnemyControl::Show() {
    ReattachModel();
    if (model) {
        model->transform.SetLocalScale(glm::vec3(1));
        model->transform.SetLocalPosition(glm::vec3(0));
        model->transform.SetLocalRotation({1, 0, 0, 0});
    }
    RootTransform().SetLocalScale(glm::vec3(1));
    GetObject().Root().SetActive(true);
    moving = true;
}

void EnemyControl::Hide() {
    moving = false;
    GetObject().Root().SetActive(false);
}

void EnemyControl::Rotate(glm::vec3 point, float speed) {
    targetPoint = point;
    rotationSpeed = speed;
}

glm::vec3 EnemyControl::AvoidanceDirection() const {
    glm::vec3 sum(0);
    for (const auto* other : EnemyCollection::Instance()->EnemyList()) {
        const glm::vec3 way = RootTransform().Position() - other->RootTransform().Position();
        const float distance = glm::length(way);
        if (distance > 0 && distance < personalSpace)
            sum += way / distance * (1 - distance / personalSpace);
    }
    return sum;
}

void EnemyControl::OnGameTick(float seconds) {
    if (!moving)
        return;
    auto& root = RootTransform();
    root.SetPosition(root.Position() + (root.Forward() + AvoidanceDirection()) * currentSpeed * seconds);
    if (QuaternionHelper::IsZero(targetPoint))
        return;
    const glm::quat wanted = QuaternionHelper::GetRotate(root.Position(), targetPoint);
    root.SetRotation(engine::Lerp(root.Rotation(), wanted, rotationSpeed * seconds));
}

engine::Routine EnemyControl::RotateRoutine(glm::vec3 point, float rotationTime) {
    auto& root = RootTransform();
    for (float elapsed = 0; elapsed < rotationTime;) {
        elapsed += engine::Clock::Get().Delta();
        const glm::quat wanted = QuaternionHelper::GetRotate(root.Position(), point);
        root.SetRotation(engine::Lerp(GetTransform().Rotation(), wanted, elapsed / rotationTime));
        co_await engine::NextFrame();
    }
    root.SetRotation(QuaternionHelper::GetRotate(root.Position(), point));
}

} // namespace games::hunt
