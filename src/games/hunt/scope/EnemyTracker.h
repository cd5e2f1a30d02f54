#pragma once

#include "games/hunt/enemies/EnemySpawner.h"

namespace games::hunt {

/// Rotates its object towards the target dragon, and can also move the object to the dragon. The closer the player's
/// value is to the middle of the target frame, the faster the rotation.
class EnemyTracker : public game_host::GameController {
public:
    bool usePosition = false;
    bool moveXAxis = false, moveYAxis = false, moveZAxis = false;
    /// The object's speed in units per second is this factor times its distance to the dragon.
    float positionTrackingSpeed = 1.4f;
    bool useRotate = false;
    bool rotateXAxis = false, rotateYAxis = false, rotateZAxis = false;
    /// The object's rotation speed in degrees per second is a factor times the remaining angle. These are the minimum
    /// and the maximum of this factor.
    float baseRotationTrackingSpeed = 1.4f, maxRotationTrackingSpeed = 20;
    float progressSpeedChangeOffset = 0;
    /// Limit of the rotation in degrees per second, so that the view doesn't jerk when the target changes. 0 means no
    /// limit.
    float maxTurn = 0;
    float changeTimeoutSecond = 0; ///< seconds from FirstEnemyChanged until the object turns to the new dragon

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
    glm::vec3 defaultRotation{0}; ///< initial angles, kept for the axes around which the object may not rotate

    BOOST_DESCRIBE_CLASS(EnemyTracker, (EntryGameControllerBase),
                         (usePosition, moveXAxis, moveYAxis, moveZAxis, positionTrackingSpeed, useRotate, rotateXAxis,
                          rotateYAxis, rotateZAxis, baseRotationTrackingSpeed, maxRotationTrackingSpeed,
                          progressSpeedChangeOffset, maxTurn, changeTimeoutSecond),
                         (), ())
};

} // namespace games::hunt
