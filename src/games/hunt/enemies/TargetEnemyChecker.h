#pragma once

#include "engine/core/Event.h"
#include "engine/scene/Component.h"

namespace games::hunt {

/// Removes dragons that enter its collider, and reports that they have escaped. Ignores dragons that were hit before.
class TargetEnemyChecker : public engine::Component {
public:
    engine::Event<> enemyEscaped;

    void OnCreated() override;
    void OnTriggerEnter(engine::Collider& other) override;

private:
    BOOST_DESCRIBE_CLASS(TargetEnemyChecker, (Component), (enemyEscaped), (), ())
};

} // namespace games::hunt
