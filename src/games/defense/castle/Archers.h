#pragma once

#include "games/defense/castle/Events.h"
#include "games/defense/enemies/TargetQueue.h"

namespace games::defense {

/// Archers that help when the castle is hit: they shoot at the group that has waited longest before the wall. Each hit
/// costs points.
class Archers : public engine::Component {
public:
    engine::Ref<IHaveDestructionEvent> destoryEvent;
    engine::Ref<TargetQueue> targetQueue;
    std::vector<engine::Ref<engine::Object>> attackPoints; ///< at least one
    engine::Ref<engine::Object> attackPrefab;

    void Attack();
    void OnStarted() override { destoryEvent->OnDestructionEvent.Add({this, &Archers::Attack}); }

private:
    BOOST_DESCRIBE_CLASS(Archers, (Component), (destoryEvent, targetQueue, attackPoints, attackPrefab), (), ())
};

} // namespace games::defense
