#include "games/defense/forest/HitEffects.h"

#include "games/defense/cast/LookAtObject.h"
#include "games/defense/enemies/AnimationController.h"
#include "games/defense/enemies/CenterEnemy.h"
#include "games/defense/enemies/Move.h"
#include "games/defense/enemies/MoveForvard.h"
#include "games/defense/forest/VineGrow.h"

namespace games::defense {

using engine::Object;
using engine::Ref;
using engine::Routine;

void EnemyStunHitEffect::StunEnemyGroup(Object& group) const {
    if (auto* flight = Get<MoveForvard>())
        flight->StopMoving();
    if (auto* look = Get<LookAtObject>())
        look->SetTarget(nullptr);
    if (auto* move = group.Get<Move>())
        move->StopMove();
    for (auto* creature : group.GetAllInSubtree<AnimationController>())
        creature->HitEffectAnimation();
}

void EnemyStunHitEffect::ResumeEnemyGroup(const Object* group) {
    if (auto* move = group ? group->Get<Move>() : nullptr)
        move->StartMove();
}

Routine EnemyStunHitEffect::StartEffect(Ref<Object> group) {
    StunEnemyGroup(*group);
    co_await engine::RealSeconds(effectTime);
    ResumeEnemyGroup(group);
}

Routine TornadoEffect::StartEffect(Ref<Object> group) {
    const glm::vec3 half = FirstMeshExtents(*group);
    const float size = std::max(half.x, half.z) * scaleOffset;
    for (auto& tornado : tornados) {
        auto& place = tornado->GetTransform();
        place.SetLocalScale(place.LocalScale() * (1 + size));
    }
    if (leaves)
        leaves->shapeRadius = size;
    return EnemyStunHitEffect::StartEffect(group);
}

Routine VineEffect::StartEffect(Ref<Object> group) {
    const glm::vec3 size(FirstMeshRadius(*group) * scaleOffset);
    for (auto& vine : vineComps)
        vine->GetTransform().SetLocalScale(size);
    co_await EnemyStunHitEffect::StartEffect(group);
    for (auto& vine : vineComps)
        vine->ShrinkVines(shrinkTime);
}

Routine BubbleHitEffect::StartEffect(Ref<Object> group) {
    StunEnemyGroup(*group);
    finalScale = glm::vec3(FirstMeshRadius(*group) * scaleOffset);
    auto* center = group->GetInSubtree<CenterEnemy>();
    GetObject().SetParent(center ? &center->GetObject() : group.Get(), false);
    GetTransform().SetLocalPosition(glm::vec3(0));
    GetTransform().SetLocalRotation(glm::quat(1, 0, 0, 0));
    effectWorks = true;
    co_await engine::RealSeconds(effectTime);
    effectWorks = false;
    ResumeEnemyGroup(group);
}

void BubbleHitEffect::OnFrame(float seconds) {
    if (!effectWorks || !bubbleModel)
        return;
    auto& bubble = bubbleModel->transform;
    bubble.SetLocalScale(engine::Lerp(bubble.LocalScale(), finalScale, scaleSpeed * seconds));
}

} // namespace games::defense
