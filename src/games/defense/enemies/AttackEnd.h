#pragma once

#include "games/defense/enemies/AnimationController.h"

namespace games::defense {

/// Ends the attack of a creature's group when the creature's attack animation ends.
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
