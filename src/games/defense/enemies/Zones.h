#pragma once

#include "engine/physics/Collider.h"
#include "games/defense/enemies/Target.h"
#include "games/defense/field/DefenseComponent.h"

namespace games::defense {

// Triggers on the path of the groups.

/// Groups that have entered it are near enough to be cast at.
class TriggerIsKillable : public engine::Component {
public:
    void OnTriggerEnter(engine::Collider& other) override {
        if (auto* group = other.GetObject().Get<EnemyGroup>())
            group->SetIsKillable();
    }

private:
    BOOST_DESCRIBE_CLASS(TriggerIsKillable, (Component), (), (), ())
};

/// The end of the path: removes each group that gets here, which costs points.
class Destroyer : public DefenseComponent {
public:
    void OnTriggerEnter(engine::Collider& other) override {
        auto* target = other.GetObject().Get<Target>();
        if (!target)
            return;
        target->Death();
        ChangePoints(-Config().ReducePoint);
    }

private:
    BOOST_DESCRIBE_CLASS(Destroyer, (DefenseComponent), (), (), ())
};

/// Removes freed groups on their way home, where they are out of sight.
class RemovingHitbox : public engine::Component {
public:
    void OnTriggerEnter(engine::Collider& other) override {
        if (auto* group = other.GetObject().Get<EnemyGroup>())
            group->Death();
    }

private:
    BOOST_DESCRIBE_CLASS(RemovingHitbox, (Component), (), (), ())
};

} // namespace games::defense
