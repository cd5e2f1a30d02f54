#pragma once

#include "games/defense/cast/LookAtTarget.h"
#include "games/defense/cast/PlayerController.h"
#include "games/defense/enemies/Target.h"
#include "games/defense/field/IInstantiateEntity.h"

#include "engine/physics/Collider.h"

#include <deque>

namespace games::defense {

/// Selects the group of enemies that the mage attacks, in order of appearance. This object needs a trigger collider in
/// front of the mage, to detect groups that reach the mage.
class TargetObserver : public game_host::GameComponent, public IDetectorEnemy {
public:
    engine::Ref<IInstantiateEntity> spawner; ///< if null, the spawner on this object is used
    std::vector<engine::Ref<LookAtTarget>> looks; ///< objects that rotate towards the current target
    engine::Ref<defense::PlayerController> playerController;
    /// Raised if the group of enemies that the mage is attacking reaches the mage before the spell is released. Forest
    /// game only.
    engine::Event<> OnEnemyHitTarget;
    /// Raised when a defeated group of enemies walks away and enters this object's trigger collider. Forest game only.
    engine::Event<> OnEnemyDefeated;

    engine::Object* CurrentTarget() const { return currentTarget; }
    engine::Object* ReturnLastTarget() const { return currentTarget; }
    void AddTarget(engine::Object* group);
    /// Selects the next undefeated group of enemies. If there is none, raises OnTargetDetection with null.
    void SetNewTarget();
    /// Despite its name, removes the first group from the queue of targets. `triggeredEnemy` isn't used.
    void RemoveLastTarget(engine::Object* triggeredEnemy);
    void SetTimerBeforeNewTarget(float timer); ///< chooses the next target after this many seconds
    void SetPause(bool isPaused) { isPause = isPaused; }

    void OnCreated() override;
    void OnEnabled() override { spawner->OnPrefabInstantiate.AddUnique({this, &TargetObserver::AddTarget}); }
    void OnDisabled() override;
    void OnGamePauseChanged(bool isPaused) override { SetPause(isPaused); }
    void OnGameTick(float seconds) override;
    void OnTriggerEnter(engine::Collider& other) override;

private:
    static bool IsAlive(const engine::Object* group);
    void PopDeadTargets();

    std::deque<engine::Ref<engine::Object>> targets;
    engine::Ref<engine::Object> currentTarget;
    bool isPause = false;
    bool isWaitingEnemyDeath = false;
    float delay = 0;

    BOOST_DESCRIBE_CLASS(TargetObserver, (GameComponent),
                         (spawner, looks, playerController, OnEnemyHitTarget, OnEnemyDefeated), (), ())
};

} // namespace games::defense
