#pragma once

#include "engine/physics/Collider.h"
#include "games/defense/enemies/Target.h"
#include "games/defense/field/DefenseComponent.h"

namespace games::defense {

// Triggers on the path of the enemies.

/// The mage's spell can reach groups that have entered this trigger.
class TriggerIsKillable : public engine::Component {
public:
    void OnTriggerEnter(engine::Collider& other) override {
        if (auto* group = other.GetObject().Get<EnemyGroup>())
            group->SetIsKillable();
    }

private:
    BOOST_DESCRIBE_CLASS(TriggerIsKillable, (Component), (), (), ())
};

/// Marks the end of the path. Removes each group that enters this trigger, which costs the player points.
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

/// Removes the enemy groups that enter this trigger. In the forest game, the mage breaks the spell on enemies, and they
/// walk home. Place this trigger on their way, where the player can't see it.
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
