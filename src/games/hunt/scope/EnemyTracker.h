#pragma once

#include "games/hunt/enemies/EnemySpawner.h"

namespace games::hunt {

/// Turns its object towards the target, and may follow it: the nearer the value is to the frame's middle, the surer.
class EnemyTracker : public game_host::GameController {
public:
    bool usePosition = false;
    bool moveXAxis = false, moveYAxis = false, moveZAxis = false;
    float positionTrackingSpeed = 1.4f; ///< a second, as the others
    bool useRotate = false;
    bool rotateXAxis = false, rotateYAxis = false, rotateZAxis = false;
    float baseRotationTrackingSpeed = 1.4f, maxRotationTrackingSpeed = 20;
    float progressSpeedChangeOffset = 0;
    float maxTurn = 0; ///< degrees a second, or 0 for any: from one target to the next it swings, and doesn't jerk
    float changeTimeoutSecond = 0; ///< until it looks at a new first one

    float CurrentRotationSpeed() const;
    void StopTracking();

    void OnCreated() override;
    void OnLateFrame(float seconds) override;

protected:
    void Init() override;
    void DeInit() override {}

private:
    void OnFirstEnemyChanged(EnemyControl* enemy);
    void OnTargetEnemyChanged(EnemyControl* enemy) { target = &enemy->GetObject().Root(); }
    void TurnTo(const glm::quat& wanted, float seconds);
    engine::Routine TimeoutRoutine(EnemyControl* enemy);

    engine::Ref<engine::Object> target; ///< its own object: it holds still
    glm::vec3 defaultRotation{0}; ///< of the axes that don't turn

    BOOST_DESCRIBE_CLASS(EnemyTracker, (EntryGameControllerBase),
                         (usePosition, moveXAxis, moveYAxis, moveZAxis, positionTrackingSpeed, useRotate, rotateXAxis,
                          rotateYAxis, rotateZAxis, baseRotationTrackingSpeed, maxRotationTrackingSpeed,
                          progressSpeedChangeOffset, maxTurn, changeTimeoutSecond),
                         (), ())
};

} // namespace games::hunt
