#pragma once

#include "games/hunt/enemies/EnemySpawner.h"

namespace games::hunt {

/// Rotates its object towards the target dragon if `useRotate` is true, and moves the object to the dragon if
/// `usePosition` is true. The rotation is fastest if the player's value is in the middle of the range that it must
/// reach.
class EnemyTracker : public game_host::GameController {
public:
    bool usePosition = false;
    bool moveXAxis = false, moveYAxis = false, moveZAxis = false;
    /// The object's speed in units per second is this factor times its distance to the dragon.
    float positionTrackingSpeed = 1.4f;
    bool useRotate = false;
    bool rotateXAxis = false, rotateYAxis = false, rotateZAxis = false;
    /// Minimum and maximum rotation speed, in degrees per second for each degree of the remaining angle.
    float baseRotationTrackingSpeed = 1.4f, maxRotationTrackingSpeed = 20;
    float progressSpeedChangeOffset = 0;
    /// Limits the rotation speed, so that the view doesn't jerk when the target changes. 0 means no limit.
    float maxDegreesPerSecond = 0;
    float changeTimeoutSecond = 0; ///< seconds from FirstEnemyChanged until the object turns to the new first enemy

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
    void RotateTowards(const glm::quat& wanted, float seconds);
    engine::Routine TimeoutRoutine(EnemyControl* enemy);

    /// The target dragon. This component's own object if there is no dragon, and during changeTimeoutSecond.
    engine::Ref<engine::Object> target;
    glm::vec3 defaultRotation{0}; ///< initial angles, kept for the axes around which the object may not rotate

    BOOST_DESCRIBE_CLASS(EnemyTracker, (EntryGameControllerBase),
                         (usePosition, moveXAxis, moveYAxis, moveZAxis, positionTrackingSpeed, useRotate, rotateXAxis,
                          rotateYAxis, rotateZAxis, baseRotationTrackingSpeed, maxRotationTrackingSpeed,
                          progressSpeedChangeOffset, maxDegreesPerSecond, changeTimeoutSecond),
                         (), ())
};

} // namespace games::hunt
