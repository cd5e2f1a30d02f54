#pragma once

#include "game_host/core/GameComponent.h"

namespace games::defense {

/// Lets a group walk while what is played counts. It stands until somebody sets its speed.
class Move : public game_host::GameComponent {
public:
    glm::vec3 moveDirection{0}; ///< none: where it looks
    float moveSpeed = 0; ///< units a second
    float minSpeed = 0, maxSpeed = 0; ///< a speed outside is refused
    float runSpeedMultiplier = 1;

    float Speed() const { return speed; } ///< at the moment
    void StartMove() { speed = moveSpeed; }
    void StopMove() { speed = 0; }
    void SetSpeed(float newSpeed);
    void StartRun() { SetSpeed(moveSpeed * runSpeedMultiplier); }
    void SetPause(bool isEnabled) { isPause = isEnabled; }
    void UpdateDirection(glm::quat rotation) { GetTransform().SetRotation(rotation); }

    void OnEnabled() override;
    void OnGamePauseChanged(bool isPaused) override { SetPause(isPaused); }
    void OnGameFrame(float seconds) override;

private:
    bool isPause = false;
    float speed = 0;

    BOOST_DESCRIBE_CLASS(Move, (GameComponent), (moveDirection, moveSpeed, minSpeed, maxSpeed, runSpeedMultiplier), (),
                         ())
};

} // namespace games::defense
