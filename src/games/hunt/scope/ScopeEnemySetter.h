#pragma once

#include "engine/physics/LayerMask.h"
#include "games/hunt/enemies/EnemySpawner.h"

namespace games::hunt {

/// Attaches aimTransform to the target dragon. If enableTargetInterception is true, a dragon that flies into the scope
/// becomes the new target.
class ScopeEnemySetter : public game_host::GameController {
public:
    static constexpr float CheckEnemySeconds = 0.7f;
    static constexpr float RayRadius = 0.2f;

    bool enableTargetInterception = false;
    engine::Ref<engine::Object> aimTransform; ///< object that moves with the target
    float changeTimeoutSecond = 0; ///< seconds from the removal of a dragon until aimTransform moves to the next one
    /// After a dragon is removed, dragons that fly into the scope are ignored for this many seconds. The removal of
    /// another dragon in the meantime doesn't extend this time.
    float disableTimeoutSecond = 0;
    engine::LayerMask enemyLayer;
    /// Object in front of the camera. A dragon on the line from the camera through this object becomes the new target.
    engine::Ref<engine::Object> checkEnemyScope;

    void StopAiming();

protected:
    void Init() override;
    void DeInit() override {}

private:
    void OnFirstEnemyChanged(EnemyControl* enemy);
    void OnTargetEnemyChanged(EnemyControl* enemy);
    void Attach(EnemyControl& enemy);
    EnemyControl* FindEnemyInScope() const;
    engine::Routine AttachAimAfterTimeout(EnemyControl* enemy);
    engine::Routine AllowTargetChangeLater();
    engine::Routine CheckEnemy();

    EnemyControl* currentEnemyControl = nullptr;
    bool enable = false;

    BOOST_DESCRIBE_CLASS(ScopeEnemySetter, (EntryGameControllerBase),
                         (enableTargetInterception, aimTransform, changeTimeoutSecond, disableTimeoutSecond, enemyLayer,
                          checkEnemyScope),
                         (), ())
};

} // namespace games::hunt
