#pragma once

#include "engine/physics/LayerMask.h"
#include "games/hunt/enemies/EnemySpawner.h"

namespace games::hunt {

/// Ties the aim to the target, and takes whoever flies into the scope as the new one.
class ScopeEnemySetter : public game_host::GameController {
public:
    static constexpr float CheckEnemySeconds = 0.7f;
    static constexpr float RayRadius = 0.2f;

    bool enableTargetInterception = false;
    engine::Ref<engine::Object> aimTransform; ///< moves with the target
    float changeTimeoutSecond = 0; ///< until it goes over to a new first one
    float disableTimeoutSecond = 0; ///< without interception after that
    engine::LayerMask enemyLayer;
    engine::Ref<engine::Object> checkEnemyScope; ///< in front of the camera: it looks through there

    void StopAiming();

protected:
    void Init() override;
    void DeInit() override {}

private:
    void OnFirstEnemyChanged(EnemyControl* enemy);
    void OnTargetEnemyChanged(EnemyControl* enemy);
    void Attach(EnemyControl& enemy);
    EnemyControl* FindIntercepted() const;
    engine::Routine AttachLater(EnemyControl* enemy);
    engine::Routine EnableLater();
    engine::Routine CheckEnemy();

    EnemyControl* currentEnemyControl = nullptr;
    bool enable = false;

    BOOST_DESCRIBE_CLASS(ScopeEnemySetter, (EntryGameControllerBase),
                         (enableTargetInterception, aimTransform, changeTimeoutSecond, disableTimeoutSecond, enemyLayer,
                          checkEnemyScope),
                         (), ())
};

} // namespace games::hunt
