#pragma once

#include "engine/physics/Collider.h"
#include "games/defense/enemies/Target.h"
#include "games/defense/field/DefenseComponent.h"

namespace games::defense {

// Triggers on the enemies' path.

/// The mage's spell can hit a group of enemies only after the group has entered this trigger.
class TriggerIsKillable : public engine::Component {
public:
    void OnTriggerEnter(engine::Collider& other) override {
        if (auto* group = other.GetObject().Get<EnemyGroup>())
            group->SetIsKillable();
    }

private:
    BOOST_DESCRIBE_CLASS(TriggerIsKillable, (Component), (), (), ())
};

/// Removes each group of enemies that enters this trigger, and takes points from the player. Place this trigger at the
/// end of the enemies' path.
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

/// Removes each group of enemies that enters this trigger, without changing the player's points. In the forest game,
/// defeated enemies walk home. Place this trigger on their way home, where the player can't see it.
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
