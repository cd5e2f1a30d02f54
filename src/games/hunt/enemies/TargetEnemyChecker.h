#pragma once

#include "engine/core/Event.h"
#include "engine/scene/Component.h"

namespace games::hunt {

/// A dragon that comes into its collider has escaped, unless it was hit on the way.
class TargetEnemyChecker : public engine::Component {
public:
    engine::Event<> enemyEscaped;

    void OnCreated() override;
    void OnTriggerEnter(engine::Collider& other) override;

private:
    BOOST_DESCRIBE_CLASS(TargetEnemyChecker, (Component), (enemyEscaped), (), ())
};

} // namespace games::hunt
