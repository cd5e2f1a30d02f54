#pragma once

#include "engine/scene/Object.h"
#include "widgets/drawing/Sprite.h"

namespace games::hunt {

/// A level: a weapon with its effects, and the range of points for which the player has this weapon. Each level needs
/// an object of its own.
class LevelState : public engine::Component {
public:
    float MinPoints = 0, MaxPoints = 0;
    // Templates of the weapon and its effects.
    engine::Ref<engine::Object> Weapon;
    engine::Ref<engine::Object> ShootEffect, MovingEffect, HitEffect;
    widgets::SpriteRef CurrentWeaponSprite, NextWeaponSprite;
    float MovingEffectTime = 0; ///< seconds that MovingEffect takes from the weapon to the dragon
    float HitEffectDelay = 0; ///< seconds from the hit until HitEffect starts
    /// Seconds from the hit until the dragon is removed. Must be longer than the hit effect, but shorter than the
    /// weapon's reload time.
    float KillingDelay = 0;

private:
    BOOST_DESCRIBE_CLASS(LevelState, (Component),
                         (MinPoints, MaxPoints, Weapon, ShootEffect, MovingEffect, HitEffect, CurrentWeaponSprite,
                          NextWeaponSprite, MovingEffectTime, HitEffectDelay, KillingDelay),
                         (), ())
};

} // namespace games::hunt
