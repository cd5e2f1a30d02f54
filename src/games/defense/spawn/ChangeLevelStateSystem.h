#pragma once

#include "games/defense/cast/Fire.h"
#include "games/defense/spawn/LevelState.h"

namespace games::defense {

/// Gives the mage better weapons as the player gains points. The mage keeps them even if the player loses points.
class ChangeLevelStateSystem : public game_host::GameComponent {
public:
    std::vector<engine::Ref<LevelState>> states; ///< levels in ascending order; at least one
    engine::Ref<engine::Object> player; ///< the mage's object, which has the Fire component
    engine::Ref<engine::Object> rootWeapon; ///< parent of the weapon
    engine::Event<const LevelState&> OnLevelStateChanged;
    engine::Event<float> OnPercentageTonextLevelChanged;

    const LevelState& CurrentState() const { return *states[size_t(currentStateIndex)]; }
    int CurrentStateIndex() const { return currentStateIndex; }
    void SetCurrentStateIndex(int index) { currentStateIndex = std::clamp(index, 0, int(states.size()) - 1); }
    /// Returns the player's progress in the current level: 0 at the level's minPoints, 1 at its maxPoints. The last
    /// level continues after its maxPoints, so the result can exceed 1.
    float PercentegeToNextLevel() const { return percentegeToNextLevel; }
    void SetNewLevelState(); ///< gives the mage the weapon and spells of the current level

    void OnGameEntered() override;

private:
    void OnPlayerChangedHandler();
    void CalculateWeaponPoints();
    void CalculatePercentageToNextLevel();

    int currentStateIndex = 0;
    engine::Ref<engine::Object> currentWeapon;
    float percentegeToNextLevel = 0;
    float weaponPoints = 0;
    float pointsLocal = 0; ///< the player's points when weaponPoints was last updated

    BOOST_DESCRIBE_CLASS(ChangeLevelStateSystem, (GameComponent), (states, player, rootWeapon), (), ())
};

} // namespace games::defense
