#pragma once

#include "engine/physics/Collider.h"
#include "games/defense/castle/Events.h"
#include "games/defense/enemies/Target.h"
#include "games/defense/field/IGetDamage.h"

namespace games::defense {

/// Raises OnDestructionEvent when a group of enemies enters the trigger on this object.
class DestroyIventTrigger : public engine::Component, public IHaveDestructionEvent {
public:
    void OnTriggerEnter(engine::Collider& other) override {
        if (other.GetObject().Get<Target>())
            OnDestructionEvent();
    }

private:
    BOOST_DESCRIBE_CLASS(DestroyIventTrigger, (Component), (), (), ())
};

/// A gate that can't be destroyed. Each hit on it raises OnDestructionEvent, so that a section of the castle wall
/// collapses instead.
class Gate : public engine::Component, public IHaveDestructionEvent, public IGetDamage {
public:
    void Death() override {}
    void setDamage(float) override { OnDestructionEvent(); }
    float Health() const override { return health; }

private:
    float health = 0;

    BOOST_DESCRIBE_CLASS(Gate, (Component), (), (), (health))
};

} // namespace games::defense
