#pragma once

#include "engine/scene/Object.h"

namespace games::defense {

/// Moves its object forwards, even during pauses.
class MoveForvard : public engine::Component {
public:
    float moveSpeed = 0; ///< units per second, in the parent's local coordinates

    void StopMoving() { moveSpeed = 0; }
    void OnFixedStep(float seconds) override {
        GetTransform().SetLocalPosition(GetTransform().LocalPosition() +
                                        GetTransform().Forward() * moveSpeed * seconds);
    }

private:
    BOOST_DESCRIBE_CLASS(MoveForvard, (Component), (moveSpeed), (), ())
};

} // namespace games::defense
