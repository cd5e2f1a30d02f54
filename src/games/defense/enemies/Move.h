#pragma once

#include "game_host/core/GameComponent.h"

namespace games::defense {

/// Moves a group of enemies. The group stops while the sensors aren't ready. The speed is 0 until SetSpeed() or
/// StartMove() is called.
class Move : public game_host::GameComponent {
public:
    glm::vec3 moveDirection{0}; ///< if 0, the group of enemies moves forwards
    float moveSpeed = 0; ///< units per second
    float minSpeed = 0, maxSpeed = 0; ///< SetSpeed() ignores speeds outside this range
    float runSpeedMultiplier = 1;

    float Speed() const { return speed; } ///< current speed, 0 while stopped
    void StartMove() { speed = moveSpeed; }
    void StopMove() { speed = 0; }
    void SetSpeed(float newSpeed);
    void StartRun() { SetSpeed(moveSpeed * runSpeedMultiplier); }
    void SetPause(bool isEnabled) { isPause = isEnabled; }
    void UpdateDirection(glm::quat rotation) { GetTransform().SetRotation(rotation); }

    void OnEnabled() override;
    void OnGamePauseChanged(bool isPaused) override { SetPause(isPaused); }
    void OnGameTick(float seconds) override;

private:
    bool isPause = false;
    float speed = 0;

    BOOST_DESCRIBE_CLASS(Move, (GameComponent), (moveDirection, moveSpeed, minSpeed, maxSpeed, runSpeedMultiplier), (),
                         ())
};

} // namespace games::defense
