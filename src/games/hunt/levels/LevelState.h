#pragma once

#include "engine/scene/Object.h"
#include "widgets/drawing/Sprite.h"

namespace games::hunt {

/// A weapon, what it does to dragons, and the points with which one has it. On an object of its own.
class LevelState : public engine::Component {
public:
    float MinPoints = 0, MaxPoints = 0;
    engine::Ref<engine::Object> Weapon; ///< these four are templates
    engine::Ref<engine::Object> ShootEffect, MovingEffect, HitEffect;
    widgets::SpriteRef CurrentWeaponSprite, NextWeaponSprite;
    float MovingEffectTime = 0; ///< seconds, as the others
    float HitEffectDelay = 0;
    float KillingDelay = 0; ///< until the dragon is gone: longer than the effect, shorter than loading

private:
    BOOST_DESCRIBE_CLASS(LevelState, (Component),
                         (MinPoints, MaxPoints, Weapon, ShootEffect, MovingEffect, HitEffect, CurrentWeaponSprite,
                          NextWeaponSprite, MovingEffectTime, HitEffectDelay, KillingDelay),
                         (), ())
};

} // namespace games::hunt
