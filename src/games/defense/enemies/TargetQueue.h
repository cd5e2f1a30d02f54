#pragma once

#include "engine/physics/Collider.h"
#include "games/defense/enemies/Target.h"

#include <deque>

namespace games::defense {

/// Remembers the groups that come into its space, in order. One that comes twice is there twice.
class TargetQueue : public engine::Component {
public:
    Target* GetTarget() const { return targets.empty() ? nullptr : targets.front().Get(); } ///< stays in the queue
    Target* Dequeue() { ///< none from an empty queue, or when the group has gone
        if (targets.empty())
            return nullptr;
        Target* first = targets.front();
        targets.pop_front();
        return first;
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
