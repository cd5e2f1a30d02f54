#pragma once

#include "engine/physics/LayerMask.h"
#include "games/hunt/enemies/EnemyControl.h"
#include "widgets/Widget.h"

namespace games::hunt {

/// Shoots towards the crosshair.
class ShootSystem : public engine::Component {
public:
    float shootRadius = 0.2f;
    engine::LayerMask raycastLayers; ///< layers of the dragons
    engine::Ref<widgets::Widget> crosshair;
    engine::Event<EnemyControl*> enemyKilled;
    engine::Event<> weaponShooting; ///< raised for each shot, even if it misses

    void Shoot(); ///< does nothing while the weapon reloads

private:
    engine::Routine ReloadRoutine();

    engine::RoutineHandle reload;

    BOOST_DESCRIBE_CLASS(ShootSystem, (Component),
                         (shootRadius, raycastLayers, crosshair, enemyKilled, weaponShooting, Shoot), (), ())
};

} // namespace games::hunt
