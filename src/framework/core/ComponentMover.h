#pragma once

#include "framework/core/Component.h"

namespace framework::core {

enum class MoveDirection { None = 0, Left = 1, Right = 2 };
BOOST_DESCRIBE_ENUM(MoveDirection, None, Left, Right)

/// Moves its object left or right. Requires a direction and a positive speed.
class ComponentMover : public Component {
public:
    MoveDirection Direction = MoveDirection::None;
    float MoveSpeed = -1; ///< units per second, in the parent's local coordinates
    bool UseFixedUpdate = false; ///< if true, moves the object in each physics step instead of each frame

    void SetDirection(MoveDirection direction) { Direction = direction; }
    void SetSpeed(float speed) { MoveSpeed = speed; }

    void OnInit() override { ApplyPlayOnInit(); }
    void OnUpdate(float seconds) override;
    void OnFixedUpdate(float seconds) override;

private:
    void Move(float seconds);

    BOOST_DESCRIBE_CLASS(ComponentMover, (Component), (Direction, MoveSpeed, UseFixedUpdate), (), ())
};

} // namespace framework::core
