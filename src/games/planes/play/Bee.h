#pragma once

#include "engine/render/Animator.h"
#include "games/planes/play/Plane.h"

namespace games::planes {

/// A craft with lives. Hits cost lives, and hearts add new ones.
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
    void PlayerOnDeadHandler(); ///< moves the bee out of the screen; it then flies back

    BOOST_DESCRIBE_CLASS(Bee, (Plane), (Animations, DamageForPoints), (), ())
};

} // namespace games::planes
