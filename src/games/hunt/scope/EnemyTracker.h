#pragma once

#include "games/hunt/enemies/EnemySpawner.h"

namespace games::hunt {

/// Turns its object towards the target, and can also follow it. It turns faster, the closer the value is to the middle
/// of the target frame.
class EnemyTracker : public game_host::GameController {
public:
    bool usePosition = false;
    bool moveXAxis = false, moveYAxis = false, moveZAxis = false;
    float positionTrackingSpeed = 1.4f; ///< fraction of the remaining distance per second; the rotation speeds alike
    bool useRotate = false;
    bool rotateXAxis = false, rotateYAxis = false, rotateZAxis = false;
    float baseRotationTrackingSpeed = 1.4f, maxRotationTrackingSpeed = 20;
    float progressSpeedChangeOffset = 0;
    float maxTurn = 0; ///< degrees per second, so that it swings smoothly from target to target; 0: no limit
    float changeTimeoutSecond = 0; ///< seconds until it turns to a new first dragon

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

    engine::Ref<engine::Object> target; ///< its own object while there is no target
    glm::vec3 defaultRotation{0}; ///< angles of the axes that don't turn

    BOOST_DESCRIBE_CLASS(EnemyTracker, (EntryGameControllerBase),
                         (usePosition, moveXAxis, moveYAxis, moveZAxis, positionTrackingSpeed, useRotate, rotateXAxis,
                          rotateYAxis, rotateZAxis, baseRotationTrackingSpeed, maxRotationTrackingSpeed,
                          progressSpeedChangeOffset, maxTurn, changeTimeoutSecond),
                         (), ())
};

} // namespace games::hunt
