#pragma once

#include "games/defense/enemies/Target.h"

namespace games::defense {

/// Makes a group before the stronghold attack repeatedly while the devices are ready.
class EnemyAttack : public game_host::GameComponent {
public:
    void AttackReady() { isAttackReady = true; }
    void AttackUnready() { isAttackReady = false; }
    void SetIsAttack(bool isAttacking);
    void KillHandler();

    void OnGameEntered() override { Get<Target>()->OnKillAction.AddOnce({this, &EnemyAttack::KillHandler}); }
    void OnGameTick(float) override;

private:
    bool isAttackReady = false; ///< the group is before the stronghold
    bool isAttack = false; ///< an attack is running

    BOOST_DESCRIBE_CLASS(EnemyAttack, (GameComponent), (), (), ())
};

} // namespace games::defense
