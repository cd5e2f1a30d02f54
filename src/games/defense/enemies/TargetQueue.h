#pragma once

#include "engine/physics/Collider.h"
#include "games/defense/enemies/Target.h"

#include <deque>

namespace games::defense {

/// Queues the groups that enter its trigger. A group that enters twice is queued twice.
class TargetQueue : public engine::Component {
public:
    Target* GetTarget() const { return targets.empty() ? nullptr : targets.front().Get(); } ///< without removing it
    /// Removes and returns the first group that is still alive, or null. Dead groups before it are removed as well.
    Target* Dequeue() {
        while (!targets.empty()) {
            Target* first = targets.front();
            targets.pop_front();
            if (first && !first->IsDie())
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
