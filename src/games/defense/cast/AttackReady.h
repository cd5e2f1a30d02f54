#pragma once

#include "games/defense/cast/Fire.h"

namespace games::defense {

/// Allows the mage's next attack when the animator on this object leaves the attack state.
class AttackReady : public engine::Component {
public:
    std::string state = "Attack";

    void OnCreated() override { Get<engine::Animator>()->onStateExit.Add({this, &AttackReady::OnStateExit}); }

private:
    void OnStateExit(std::string left) {
        if (left == state)
            Get<Fire>()->SetReady(true);
    }

    BOOST_DESCRIBE_CLASS(AttackReady, (Component), (state), (), ())
};

} // namespace games::defense
