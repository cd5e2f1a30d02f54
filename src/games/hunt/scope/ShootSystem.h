#pragma once

#include "engine/physics/LayerMask.h"
#include "games/hunt/enemies/EnemyControl.h"
#include "widgets/Widget.h"

namespace games::hunt {

/// Shoots through the crosshair on the screen.
class ShootSystem : public engine::Component {
public:
    float shootRadius = 0.2f;
    engine::LayerMask raycastLayers; ///< the dragons'
    engine::Ref<widgets::Widget> crosshair;
    engine::Event<EnemyControl*> enemyKilled;
    engine::Event<> weaponShooting; ///< hit or not

    void Shoot(); ///< not again before the weapon is loaded

private:
    engine::Routine ReloadRoutine();

    engine::RoutineHandle reload;

    BOOST_DESCRIBE_CLASS(ShootSystem, (Component),
                         (shootRadius, raycastLayers, crosshair, enemyKilled, weaponShooting, Shoot), (), ())
};

} // namespace games::hunt
