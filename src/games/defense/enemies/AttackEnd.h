#pragma once

#include "games/defense/enemies/AnimationController.h"

namespace games::defense {

/// Ends the group's attack when the animator on this object leaves the attack state.
class AttackEnd : public engine::Component {
public:
    std::string state = "Attack";

    void OnCreated() override { Get<engine::Animator>()->onStateExit.Add({this, &AttackEnd::OnStateExit}); }

private:
    void OnStateExit(std::string left) {
        auto* controller = Get<AnimationController>();
        if (left == state && controller)
            controller->EndAttack();
    }

    BOOST_DESCRIBE_CLASS(AttackEnd, (Component), (state), (), ())
};

} // namespace games::defense
