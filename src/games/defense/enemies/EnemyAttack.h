#pragma once

#include "games/defense/enemies/Target.h"

namespace games::defense {

/// Lets a group that stands before the stronghold strike again and again, while what is played counts.
class EnemyAttack : public game_host::GameComponent {
public:
    void AttackReady() { isAttackReady = true; }
    void AttackUnready() { isAttackReady = false; }
    void SetIsAttack(bool isAttacking);
    void KillHandler();

    void OnGameEntered() override { Get<Target>()->OnKillAction.AddOnce({this, &EnemyAttack::KillHandler}); }
    void OnGameFrame(float) override;

private:
    bool isAttackReady = false; ///< it stands there
    bool isAttack = false; ///< and strikes

    BOOST_DESCRIBE_CLASS(EnemyAttack, (GameComponent), (), (), ())
};

} // namespace games::defense
