#pragma once

#include "games/defense/cast/LookAtTarget.h"
#include "games/defense/cast/PlayerController.h"
#include "games/defense/enemies/Target.h"
#include "games/defense/field/IInstantiateEntity.h"

#include "engine/physics/Collider.h"

#include <deque>

namespace games::defense {

/// Chooses the mage's target from the groups of enemies, in the order in which they appeared. The trigger on this
/// object lies in front of the player. A hostile group that enters it has reached the player. In the forest game, a
/// freed group that enters it counts as defeated.
class TargetObserver : public game_host::GameComponent, public IDetectorEnemy {
public:
    engine::Ref<IInstantiateEntity> spawner; ///< if null, the spawner on this object is used
    std::vector<engine::Ref<LookAtTarget>> looks; ///< objects that rotate towards the current target
    engine::Ref<defense::PlayerController> playerController;
    engine::Event<> OnEnemyHitTarget; ///< this and OnEnemyDefeated are only raised in the forest game
    engine::Event<> OnEnemyDefeated;

    engine::Object* CurrentTarget() const { return currentTarget; }
    engine::Object* ReturnLastTarget() const { return currentTarget; }
    void AddTarget(engine::Object* group);
    void SetNewTarget(); ///< selects the first living group in the queue, or null if there is none
    void RemoveLastTarget(engine::Object* triggeredEnemy); ///< removes the first group, whatever the argument is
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
