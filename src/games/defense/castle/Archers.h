#pragma once

#include "games/defense/castle/Events.h"
#include "games/defense/enemies/TargetQueue.h"

namespace games::defense {

/// Archers who shoot at a group of enemies whenever the castle is hit. They choose the group that has been at the wall
/// for the longest time. Each group that they hit costs the player points.
class Archers : public engine::Component {
public:
    engine::Ref<IHaveDestructionEvent> destoryEvent;
    engine::Ref<TargetQueue> targetQueue;
    std::vector<engine::Ref<engine::Object>> attackPoints; ///< positions where arrows start; at least one
    engine::Ref<engine::Object> attackPrefab;

    void Attack();
    void OnStarted() override { destoryEvent->OnDestructionEvent.Add({this, &Archers::Attack}); }

private:
    BOOST_DESCRIBE_CLASS(Archers, (Component), (destoryEvent, targetQueue, attackPoints, attackPrefab), (), ())
};

} // namespace games::defense
