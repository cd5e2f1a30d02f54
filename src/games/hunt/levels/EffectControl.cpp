#include "games/hunt/levels/EffectControl.h"

#include "engine/core/Clock.h"
#include "engine/scene/World.h"
#include "games/hunt/enemies/EnemyCollection.h"

namespace games::hunt {

engine::Object* EffectControl::CreateInactiveCopy(engine::Object* original) {
    if (!original)
        return nullptr;
    auto& copy = engine::World::Get().Instantiate(*original);
    copy.SetActive(false);
    return &copy;
}

void EffectControl::SwitchOff(engine::Object& effect) {
    for (auto* custom : effect.GetAllInSubtree<CustomEffect>(true))
        custom->Release();
    effect.SetActive(false);
}

void EffectControl::OnEffectsChanged() {
    if (effectObject == nextEffect)
        return;
    if (effectObject) {
        SwitchOff(*effectObject);
        effectObject->Destroy();
    }
    effectObject = nextEffect;
}

void ShootWeaponEffect::PlayEffect() {
    if (!effectObject)
        return;
    effectObject->SetActive(false);
    effectObject->SetActive(true);
}

void ShootWeaponEffect::OnCurrentWeaponModelChanged(engine::Object* weapon) {
    const auto* places = weapon->GetInSubtree<EffectPositions>(true);
    if (!places || !nextEffect)
        return;
    nextEffect->SetParent(places->ShootEffectStartPosition, false);
    nextEffect->transform.SetLocalPosition(glm::vec3(0));
    nextEffect->transform.SetLocalRotation({1, 0, 0, 0});
    nextEffect->transform.SetLocalScale(glm::vec3(1));
}

void MovingEffectControl::OnLevelStateChanged(LevelState* level) {
    if (level->MovingEffect)
        nextEffect = CreateInactiveCopy(level->MovingEffect);
    effectTime = level->MovingEffectTime;
}

void MovingEffectControl::OnCurrentWeaponModelChanged(engine::Object* weapon) {
    if (const auto* places = weapon->GetInSubtree<EffectPositions>(true))
        startEffectPosition = places->HitEffectStartPosition;
}

void MovingEffectControl::PlayEffect(EnemyControl* enemy) {
    StopAllRoutines();
    if (effectObject && startEffectPosition)
        StartRoutine(MoveRoutine(enemy));
}

engine::Routine MovingEffectControl::MoveRoutine(EnemyControl* enemy) {
    const engine::Ref<engine::Object> effect = effectObject;
    co_await engine::Seconds(delay);
    if (!startEffectPosition)
        co_return; // there is no start position while the weapon is being replaced
    const glm::vec3 from = startEffectPosition->transform.Position(), to = enemy->RootTransform().Position();
    if (effect) {
        effect->transform.SetPosition(from);
        effect->SetActive(true);
    }
    for (float elapsed = 0; effect && elapsed < effectTime; elapsed += engine::Clock::Get().Delta()) {
        effect->transform.SetPosition(engine::Lerp(from, to, elapsed / effectTime));
        co_await engine::NextFrame();
    }
    if (effect)
        effect->SetActive(false);
}

void HitEffectControl::OnLevelStateChanged(LevelState* level) {
    nextEffect = CreateInactiveCopy(level->HitEffect);
    customEffect = nextEffect ? nextEffect->GetInSubtree<CustomEffect>(true) : nullptr;
    killingTime = level->KillingDelay;
    delay = level->HitEffectDelay;
}

void HitEffectControl::PlayEffect(EnemyControl* enemy) {
    if (killing)
        return;
    killing = true;
    enemy->Kill();
    if (effectObject)
        SwitchOff(*effectObject);
    if (customEffect)
        customEffect->GetEnemyInformation(enemy);
    StartRoutine(PlayEffectDelayRoutine(enemy));
    StartRoutine(KillDelayRoutine(enemy));
}

engine::Routine HitEffectControl::PlayEffectDelayRoutine(EnemyControl* enemy) {
    co_await engine::Seconds(delay);
    if (effectObject) {
        effectObject->transform.SetPosition(enemy->RootTransform().Position());
        effectObject->SetActive(true);
        effectStarted();
    }
}

engine::Routine HitEffectControl::KillDelayRoutine(EnemyControl* enemy) {
    co_await engine::Seconds(killingTime);
    EnemyCollection::Instance()->RemoveEnemy(enemy);
    killing = false;
}

} // namespace games::hunt
