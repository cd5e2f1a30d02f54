#pragma once

#include "engine/scene/Object.h"
#include "widgets/drawing/Sprite.h"

namespace games::defense {

/// A level that the mage can reach, with its own weapon and projectiles. If one of these is null, the mage keeps the
/// one from the previous level.
class LevelState : public engine::Component {
public:
    /// Range of points of this level. Counts all points that the player has gained, without subtracting losses. The
    /// next level begins at maxPoints.
    float minPoints = 0, maxPoints = 100;
    engine::Ref<engine::Object> attackPrefab, failAttackPrefab;
    engine::Ref<engine::Object> weapon;
    widgets::SpriteRef currentWeaponSprite, nextWeaponSprite;
    int enemiesNumber = 1; ///< largest number of enemies in a group

private:
    BOOST_DESCRIBE_CLASS(LevelState, (Component),
                         (minPoints, maxPoints, attackPrefab, failAttackPrefab, weapon, currentWeaponSprite,
                          nextWeaponSprite, enemiesNumber),
                         (), ())
};

} // namespace games::defense
