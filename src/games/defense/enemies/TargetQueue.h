#pragma once

#include "engine/physics/Collider.h"
#include "games/defense/enemies/Target.h"

#include <deque>

namespace games::defense {

/// Remembers the groups that come into its space, in order. One that comes twice is there twice.
class TargetQueue : public engine::Component {
public:
    Target* GetTarget() const { return targets.empty() ? nullptr : targets.front().Get(); } ///< stays in the queue
    /// The first that still stands; who has fallen or gone since is forgotten. None when there is nobody.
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
