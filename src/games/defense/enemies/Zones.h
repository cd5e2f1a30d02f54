#pragma once

#include "engine/physics/Collider.h"
#include "games/defense/enemies/Target.h"
#include "games/defense/field/DefenseComponent.h"

namespace games::defense {

// Spaces on the groups' way. Each is on an object with a trigger.

/// From here on a group is near enough to be cast at.
class TriggerIsKillable : public engine::Component {
public:
    void OnTriggerEnter(engine::Collider& other) override {
        if (auto* group = other.GetObject().Get<EnemyGroup>())
            group->SetIsKillable();
    }

private:
    BOOST_DESCRIBE_CLASS(TriggerIsKillable, (Component), (), (), ())
};

/// The end of the road. Whoever gets here costs points.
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

/// Where those who walk home are out of sight.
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
