#pragma once

#include "engine/scene/Object.h"
#include "widgets/drawing/Sprite.h"

namespace games::defense {

/// What the mage has from minPoints on. A null template keeps that of the previous level.
class LevelState : public engine::Component {
public:
    float minPoints = 0, maxPoints = 100; ///< at maxPoints the next level begins
    engine::Ref<engine::Object> attackPrefab, failAttackPrefab;
    engine::Ref<engine::Object> weapon;
    widgets::SpriteRef currentWeaponSprite, nextWeaponSprite;
    int enemiesNumber = 1; ///< largest size of a group

private:
    BOOST_DESCRIBE_CLASS(LevelState, (Component),
                         (minPoints, maxPoints, attackPrefab, failAttackPrefab, weapon, currentWeaponSprite,
                          nextWeaponSprite, enemiesNumber),
                         (), ())
};

} // namespace games::defense
