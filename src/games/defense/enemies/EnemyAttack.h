#pragma once

#include "games/defense/enemies/Target.h"

namespace games::defense {

/// Makes a group of enemies attack repeatedly while it is in the attack area. No attack starts while the game is paused
/// or a sensor isn't ready.
class EnemyAttack : public game_host::GameComponent {
public:
    void AttackReady() { isAttackReady = true; }
    void AttackUnready() { isAttackReady = false; }
    void SetIsAttack(bool isAttacking);
    void KillHandler();

    void OnGameEntered() override { Get<Target>()->OnKillAction.AddUnique({this, &EnemyAttack::KillHandler}); }
    void OnGameTick(float) override;

private:
    bool isAttackReady = false; ///< true while the group is in the attack area
    bool isAttack = false; ///< true while an attack is running

    BOOST_DESCRIBE_CLASS(EnemyAttack, (GameComponent), (), (), ())
};

} // namespace games::defense
