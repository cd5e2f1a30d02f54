#pragma once

#include "games/hunt/enemies/HuntComponent.h"
#include "games/hunt/levels/LevelState.h"

namespace games::hunt {

/// Gives the player the weapon for their points, one level at a time: the old weapon sinks, then the new one rises.
class ChangeLevelStateSystem : public game_host::GameComponent {
public:
    std::vector<engine::Ref<LevelState>> states; ///< in ascending order
    engine::Ref<engine::Object> rootWeapon; ///< parent of the weapon, without other children
    float animationHideTime = 0.5f, animationShowTime = 0.5f;
    glm::vec3 animationPosition{0, -1, 0}; ///< local position of a weapon that has sunk
    float weaponChangeDelay = 0; ///< seconds before the old weapon sinks
    float effectChangeDelay = 0; ///< seconds between the new weapon and its effects

    engine::Event<LevelState*> onLevelStateChanged;
    engine::Event<float> onPercentageToNextLevelChanged;
    engine::Event<engine::Object*> onWeaponModelChanged;
    engine::Event<LevelState*> onEffectsChanged;

    size_t CurrentStateIndex() const { return currentStateIndex; }
    engine::Object* CurrentWeapon() const { return currentWeapon; }

    void OnCreated() override;
    void OnGameEntered() override;
    void OnGameExiting() override;
    void OnDisabled() override { currentWeapon = nullptr; }

private:
    void OnPlayerChanged();
    void MoveTo(size_t index);
    void ShowProgress();
    void ChangeLevel();
    engine::Routine ChangeWeaponRoutine();
    engine::Routine MoveWeapon(glm::vec3 from, glm::vec3 to, float duration);

    size_t currentStateIndex = 0;
    engine::Ref<LevelState> prevLevelState;
    engine::Ref<engine::Object> currentWeapon;

    BOOST_DESCRIBE_CLASS(ChangeLevelStateSystem, (GameComponent),
                         (states, rootWeapon, animationHideTime, animationShowTime, animationPosition,
                          weaponChangeDelay, effectChangeDelay, onLevelStateChanged, onPercentageToNextLevelChanged,
                          onWeaponModelChanged, onEffectsChanged),
                         (), ())
};

} // namespace games::hunt
