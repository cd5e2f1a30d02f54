#include "games/defense/enemies/AnimationController.h"

#include "engine/core/Clock.h"
#include "games/defense/enemies/EnemyAttack.h"
#include "games/defense/enemies/EnemyGroup.h"
#include "games/defense/enemies/Move.h"

namespace games::defense {

void AnimationController::Initialize(engine::Object& ofGroup) {
    group = &ofGroup;
    if (!animator)
        animator = GetObject().GetInSubtree<engine::Animator>();
}

void AnimationController::SetTrigger(const char* name) {
    if (animator)
        animator->SetTrigger(name);
}

void AnimationController::HitAnimation() {
    SetTrigger("HitTrigger");
    if (group)
        group->Get<Move>()->StartRun();
}

void AnimationController::Death() {
    if (group)
        group->Get<EnemyGroup>()->Death();
}

void AnimationController::EndAttack() {
    if (group)
        group->Get<EnemyAttack>()->SetIsAttack(false);
}

void AnimationController::TurningAround() {
    if (group)
        StartRoutine(TurnMonsterAroundCoroutine());
}

engine::Routine AnimationController::TurnMonsterAroundCoroutine() {
    HitAnimation();
    const glm::quat from = GetTransform().Rotation(), home = engine::FromEuler({0, 90, 0});
    for (float part = 0; part < 1 && group;) {
        part += engine::Clock::Get().Delta() / rotationTime;
        const glm::quat turned = engine::Slerp(from, home, part);
        // Rotating the group also rotates the creature, so set the creature's rotation afterwards.
        group->Get<Move>()->UpdateDirection(turned);
        GetTransform().SetRotation(turned);
        co_await engine::NextFrame();
    }
}

} // namespace games::defense
