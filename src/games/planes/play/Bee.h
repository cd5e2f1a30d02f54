#pragma once

#include "engine/render/Animator.h"
#include "games/planes/play/Plane.h"

namespace games::planes {

/// The player's bee, which has several lives. Hits reduce the health of the current life, and each heart adds a life.
class Bee : public Plane {
public:
    engine::Ref<engine::Animator> Animations; ///< has the states "Damage", "LifeUp" and "LifeDown"
    bool DamageForPoints = true; ///< if true, a hit also costs points

    void OnGameEntered() override;

protected:
    void OnHit(int damage) override;
    void OnAid(EntityType from, int aid) override;

private:
    void PlayerOnLifeLostHandler() { Animations->Play("LifeUp"); }
    void PlayerOnDeadHandler(); ///< moves the bee off the screen; it then flies back

    BOOST_DESCRIBE_CLASS(Bee, (Plane), (Animations, DamageForPoints), (), ())
};

} // namespace games::planes
