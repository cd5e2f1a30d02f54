#pragma once

#include "games/defense/cast/LookAtTarget.h"
#include "games/defense/cast/PlayerController.h"
#include "games/defense/enemies/Target.h"
#include "games/defense/field/IInstantiateEntity.h"

#include "engine/physics/Collider.h"

#include <deque>

namespace games::defense {

/// Chooses the mage's targets, which are groups of enemies, in the order in which they appeared. This object needs a
/// trigger in front of the player, to detect the groups that reach the player.
class TargetObserver : public game_host::GameComponent, public IDetectorEnemy {
public:
    engine::Ref<IInstantiateEntity> spawner; ///< if null, the spawner on this object is used
    std::vector<engine::Ref<LookAtTarget>> looks; ///< objects that rotate towards the current target
    engine::Ref<defense::PlayerController> playerController;
    /// Raised when the current target reaches the player before the mage has released a spell. Forest game only.
    engine::Event<> OnEnemyHitTarget;
    /// Raised when a group that the mage has already disenchanted enters this object's trigger. Forest game only.
    engine::Event<> OnEnemyDefeated;

    engine::Object* CurrentTarget() const { return currentTarget; }
    engine::Object* ReturnLastTarget() const { return currentTarget; }
    void AddTarget(engine::Object* group);
    /// Selects the first living group in the queue. If there is none, raises OnTargetDetection with null.
    void SetNewTarget();
    /// Removes the group that has been in the queue for the longest time, even if `triggeredEnemy` is another group.
    void RemoveLastTarget(engine::Object* triggeredEnemy);
    void SetTimerBeforeNewTarget(float timer); ///< chooses the next target after this many seconds
    void SetPause(bool isPaused) { isPause = isPaused; }

    void OnCreated() override;
    void OnEnabled() override { spawner->OnPrefabInstantiate.AddOnce({this, &TargetObserver::AddTarget}); }
    void OnDisabled() override;
    void OnGamePauseChanged(bool isPaused) override { SetPause(isPaused); }
    void OnGameTick(float seconds) override;
    void OnTriggerEnter(engine::Collider& other) override;

private:
    static bool IsAlive(const engine::Object* group);
    void DropDeadHeads();

    std::deque<engine::Ref<engine::Object>> targets;
    engine::Ref<engine::Object> currentTarget;
    bool isPause = false;
    bool isWaitingEnemyDeath = false;
    float delay = 0;

    BOOST_DESCRIBE_CLASS(TargetObserver, (GameComponent),
                         (spawner, looks, playerController, OnEnemyHitTarget, OnEnemyDefeated), (), ())
};

} // namespace games::defense
