#pragma once

#include "games/defense/enemies/AnimationController.h"

namespace games::defense {

/// Beside an animator: leaving its attack state ends the group's attack.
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
