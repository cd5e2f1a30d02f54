#pragma once

#include "games/defense/cast/TargetObserver.h"

namespace games::defense {

/// Places a marker above the group of enemies that the mage aims at.
class TargetMarker : public engine::Component {
public:
    engine::Ref<TargetObserver> targetObserver;
    glm::vec3 offset{0, 2, 0};
    engine::Ref<engine::Object> marker; ///< a child of this object; hidden while there is no target

    void OnLateFrame(float) override {
        auto* target = targetObserver->CurrentTarget();
        const bool isAimedAt = target && !target->Get<Target>()->IsDead();
        marker->SetActive(isAimedAt);
        if (isAimedAt)
            GetTransform().SetPosition(target->transform.Position() + offset);
    }

private:
    BOOST_DESCRIBE_CLASS(TargetMarker, (Component), (targetObserver, offset, marker), (), ())
};

/// Draws an outline around the group of enemies that the mage aims at.
class ActivatorOutline : public engine::Component {
public:
    engine::Ref<TargetObserver> targetObserver;

    void Activate(engine::Object* group) {
        if (auto* enemies = group ? group->Get<EnemyGroup>() : nullptr)
            enemies->ActivateOutline();
    }
    void Deactivate(engine::Object* group) {
        if (auto* enemies = group ? group->Get<EnemyGroup>() : nullptr)
            enemies->DeactivateOutline();
    }
    void OnCreated() override {
        targetObserver->OnTargetDetection.Add({this, &ActivatorOutline::Activate});
        targetObserver->OnFailTargetDetection.Add({this, &ActivatorOutline::Deactivate});
    }

private:
    BOOST_DESCRIBE_CLASS(ActivatorOutline, (Component), (targetObserver), (), ())
};

} // namespace games::defense
