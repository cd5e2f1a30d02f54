#pragma once

#include "engine/scene/Object.h"
#include "widgets/drawing/Sprite.h"

namespace games::hunt {

/// A level: a weapon with its effects, and the range of points in which the player has it. Each level needs an object
/// of its own.
class LevelState : public engine::Component {
public:
    float MinPoints = 0, MaxPoints = 0;
    engine::Ref<engine::Object> Weapon; ///< this and the three effects are templates
    engine::Ref<engine::Object> ShootEffect, MovingEffect, HitEffect;
    widgets::SpriteRef CurrentWeaponSprite, NextWeaponSprite;
    float MovingEffectTime = 0; ///< this and the next two are in seconds
    float HitEffectDelay = 0;
    /// Time from the hit until the dragon is removed. Must be longer than the hit effect, but shorter than reloading.
    float KillingDelay = 0;

private:
    BOOST_DESCRIBE_CLASS(LevelState, (Component),
                         (MinPoints, MaxPoints, Weapon, ShootEffect, MovingEffect, HitEffect, CurrentWeaponSprite,
                          NextWeaponSprite, MovingEffectTime, HitEffectDelay, KillingDelay),
                         (), ())
};

} // namespace games::hunt
