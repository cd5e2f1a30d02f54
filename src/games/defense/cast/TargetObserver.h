#pragma once

#include "games/defense/cast/LookAtTarget.h"
#include "games/defense/cast/PlayerController.h"
#include "games/defense/enemies/Target.h"
#include "games/defense/field/IInstantiateEntity.h"

#include "engine/physics/Collider.h"

#include <deque>

namespace games::defense {

/// Chooses whom the mage casts at: the groups in the order in which they came. Its own space lies before the player.
/// Whoever gets there alive has won, and whoever gets there free of the spell is a friend.
class TargetObserver : public game_host::GameComponent, public IDetectorEnemy {
public:
    engine::Ref<IInstantiateEntity> spawner; ///< none: on this object
    std::vector<engine::Ref<LookAtTarget>> looks; ///< turn to the current target
    engine::Ref<defense::PlayerController> playerController;
    engine::Event<> OnEnemyHitTarget; ///< these two in the forest alone
    engine::Event<> OnEnemyDefeated;

    engine::Object* CurrentTarget() const { return currentTarget; }
    engine::Object* ReturnLastTarget() const { return currentTarget; }
    void AddTarget(engine::Object* group);
    void SetNewTarget(); ///< announces the first in the queue, or that there is none
    void RemoveLastTarget(engine::Object* triggeredEnemy); ///< the first in the queue, whoever came
    void SetTimerBeforeNewTarget(float timer); ///< seconds until the next one is announced
    void SetPause(bool isPaused) { isPause = isPaused; }

    void OnCreated() override;
    void OnEnabled() override { spawner->OnPrefabInstantiate.AddOnce({this, &TargetObserver::AddTarget}); }
    void OnDisabled() override;
    void OnGamePauseChanged(bool isPaused) override { SetPause(isPaused); }
    void OnGameFrame(float seconds) override;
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
