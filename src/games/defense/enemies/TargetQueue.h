#pragma once

#include "engine/physics/Collider.h"
#include "games/defense/enemies/Target.h"

#include <deque>

namespace games::defense {

/// Queues the groups of enemies that enter the trigger on this object. A group that enters twice is queued twice.
class TargetQueue : public engine::Component {
public:
    /// Returns the first group of enemies without removing it, or null if there is none.
    Target* GetTarget() const { return targets.empty() ? nullptr : targets.front().Get(); }
    /// Removes and returns the first group of enemies that is still alive. Also removes the dead groups before it.
    /// Returns null if no group is alive.
    Target* Dequeue() {
        while (!targets.empty()) {
            Target* first = targets.front();
            targets.pop_front();
            if (first && !first->IsDead())
                return first;
        }
        return nullptr;
    }

    void OnTriggerEnter(engine::Collider& other) override {
        if (auto* target = other.GetObject().Get<Target>())
            targets.emplace_back(target);
    }

private:
    std::deque<engine::Ref<Target>> targets;

    BOOST_DESCRIBE_CLASS(TargetQueue, (Component), (), (), ())
};

} // namespace games::defense
