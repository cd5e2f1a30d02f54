#pragma once

#include "engine/scene/Object.h"
#include "widgets/drawing/Sprite.h"

namespace games::hunt {

/// A weapon with its effects, and the range of points that it belongs to. Needs an object of its own.
class LevelState : public engine::Component {
public:
    float MinPoints = 0, MaxPoints = 0;
    engine::Ref<engine::Object> Weapon; ///< a template, like the next three
    engine::Ref<engine::Object> ShootEffect, MovingEffect, HitEffect;
    widgets::SpriteRef CurrentWeaponSprite, NextWeaponSprite;
    float MovingEffectTime = 0; ///< seconds, like the next two
    float HitEffectDelay = 0;
    float KillingDelay = 0; ///< until the dragon is removed; longer than the hit effect, but shorter than reloading

private:
    BOOST_DESCRIBE_CLASS(LevelState, (Component),
                         (MinPoints, MaxPoints, Weapon, ShootEffect, MovingEffect, HitEffect, CurrentWeaponSprite,
                          NextWeaponSprite, MovingEffectTime, HitEffectDelay, KillingDelay),
                         (), ())
};

} // namespace games::hunt
