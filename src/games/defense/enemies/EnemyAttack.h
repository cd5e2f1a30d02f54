#pragma once

#include "games/defense/enemies/Target.h"

namespace games::defense {

/// Lets a group that stands before the stronghold strike again and again.
class EnemyAttack : public engine::Component {
public:
    void AttackReady() { isAttackReady = true; }
    void AttackUnready() { isAttackReady = false; }
    void SetIsAttack(bool isAttacking);
    void KillHandler();

    void OnStarted() override { Get<Target>()->OnKillAction.Add({this, &EnemyAttack::KillHandler}); }
    void OnFrame(float) override;

private:
    bool isAttackReady = false; ///< it stands there
    bool isAttack = false; ///< and strikes

    BOOST_DESCRIBE_CLASS(EnemyAttack, (Component), (), (), ())
};

} // namespace games::defense
