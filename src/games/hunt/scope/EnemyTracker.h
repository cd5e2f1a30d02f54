#pragma once

#include "games/hunt/enemies/EnemySpawner.h"

namespace games::hunt {

/// Rotates its object towards the target dragon, and can also move it there. The rotation is faster the closer the
/// value is to the middle of the target frame.
class EnemyTracker : public game_host::GameController {
public:
    bool usePosition = false;
    bool moveXAxis = false, moveYAxis = false, moveZAxis = false;
    float positionTrackingSpeed = 1.4f; ///< this and the rotation speeds are fractions of the remaining way per second
    bool useRotate = false;
    bool rotateXAxis = false, rotateYAxis = false, rotateZAxis = false;
    float baseRotationTrackingSpeed = 1.4f, maxRotationTrackingSpeed = 20;
    float progressSpeedChangeOffset = 0;
    /// Limit of the rotation in degrees per second, so that the view doesn't jerk when the target changes. 0 means no
    /// limit.
    float maxTurn = 0;
    float changeTimeoutSecond = 0; ///< seconds before the object turns to a new first dragon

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

    engine::Ref<engine::Object> target; ///< this component's own object if there is no target
    glm::vec3 defaultRotation{0}; ///< angles of the axes that don't rotate

    BOOST_DESCRIBE_CLASS(EnemyTracker, (EntryGameControllerBase),
                         (usePosition, moveXAxis, moveYAxis, moveZAxis, positionTrackingSpeed, useRotate, rotateXAxis,
                          rotateYAxis, rotateZAxis, baseRotationTrackingSpeed, maxRotationTrackingSpeed,
                          progressSpeedChangeOffset, maxTurn, changeTimeoutSecond),
                         (), ())
};

} // namespace games::hunt
