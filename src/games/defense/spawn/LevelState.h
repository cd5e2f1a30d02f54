#pragma once

#include "engine/scene/Object.h"
#include "widgets/drawing/Sprite.h"

namespace games::defense {

/// What the mage has from so many points on. Where a template is none, the level before it goes on.
class LevelState : public engine::Component {
public:
    float minPoints = 0, maxPoints = 100; ///< the next level begins there
    engine::Ref<engine::Object> attackPrefab, failAttackPrefab;
    engine::Ref<engine::Object> weapon;
    widgets::SpriteRef currentWeaponSprite, nextWeaponSprite;
    int enemiesNumber = 1; ///< at most in a group

private:
    BOOST_DESCRIBE_CLASS(LevelState, (Component),
                         (minPoints, maxPoints, attackPrefab, failAttackPrefab, weapon, currentWeaponSprite,
                          nextWeaponSprite, enemiesNumber),
                         (), ())
};

} // namespace games::defense
