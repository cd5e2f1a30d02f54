#include "games/hunt/levels/CustomEffect.h"

#include "engine/core/Clock.h"
#include "games/hunt/enemies/QuaternionHelper.h"
#include "games/hunt/scope/MainCamera.h"

namespace games::hunt {

void CustomEffect::OnEnabled() {
    GetTransform().SetLocalScale(glm::vec3(1));
    StartRoutine(Run());
}

engine::Routine CustomEffect::Run() {
    co_await EffectRoutine();
    Release();
    GetObject().SetActive(false);
}

void CustomEffect::AttachEnemyModel() {
    if (enemy && enemy->ModelRootTransform())
        enemy->ModelRootTransform()->SetParent(&GetObject());
}

void CustomEffect::Release() {
    auto* model = enemy ? enemy->ModelRootTransform() : nullptr;
    if (model && model->Parent() == &GetObject()) {
        enemy->ReattachModel();
        model->transform.SetLocalScale(glm::vec3(0)); // keep the model invisible until EnemyControl::Show()
    }
    enemy = nullptr;
}

engine::Routine CustomEffect::Scale(engine::Object& object, float from, float to, float duration) {
    for (float elapsed = 0; elapsed < duration; elapsed += engine::Clock::Get().Delta()) {
        object.transform.SetLocalScale(glm::vec3(engine::Lerp(from, to, elapsed / duration)));
        co_await engine::NextFrame();
    }
    object.transform.SetLocalScale(glm::vec3(to));
}

void BlackHoleEffect::TurnToCamera() {
    const auto* view = MainCamera::Instance();
    if (!view)
        return;
    const glm::vec3 own = GetTransform().Position(), eye = view->Get->GetTransform().Position();
    GetTransform().SetRotation(QuaternionHelper::GetRotate(own, {eye.x, own.y, eye.z}));
}

engine::Routine BlackHoleEffect::EffectRoutine() {
    TurnToCamera();
    co_await Scale(GetObject(), 0, 1, showTime);
    co_await engine::Seconds(stageDelay);
    if (Enemy() && Enemy()->ModelRootTransform())
        co_await Scale(*Enemy()->ModelRootTransform(), 1, 0, intakeTime);
    co_await Scale(GetObject(), 1, 0, hideTime);
}

void CollapseEffect::OnFrame(float seconds) {
    angle += seconds * rotationSpeed;
    GetTransform().SetRotation(engine::FromEuler({0, angle, 0}));
}

engine::Routine CollapseEffect::EffectRoutine() {
    co_await Scale(GetObject(), startSize, 1, showTime);
    co_await engine::Seconds(stageDelay);
    AttachEnemyModel();
    co_await Scale(GetObject(), 1, finishSize, hideTime);
}

engine::Routine CompressionEffect::EffectRoutine() {
    AttachEnemyModel();
    co_await Scale(GetObject(), 1, increaseSize, increaseTime);
    co_await engine::Seconds(stageDelay);
    co_await Scale(GetObject(), increaseSize, reductionSize, reductionTime);
}

} // namespace games::hunt
