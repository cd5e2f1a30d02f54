#pragma once

#include "games/defense/castle/Events.h"
#include "games/defense/enemies/TargetQueue.h"

namespace games::defense {

/// Archers who help the mage. Whenever the castle is hit, they shoot at the group of enemies that has been at the wall
/// the longest. Each group they hit costs the player points, because the mage failed to stop it.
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
