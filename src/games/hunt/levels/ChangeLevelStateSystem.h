#pragma once

#include "games/hunt/enemies/HuntComponent.h"
#include "games/hunt/levels/LevelState.h"

namespace games::hunt {

/// Changes the player's weapon when the points leave the current level's range. Each PlayerModel::OnChanged event
/// changes the level by at most one. The old weapon moves down out of view, then the new one moves up.
class ChangeLevelStateSystem : public game_host::GameComponent {
public:
    std::vector<engine::Ref<LevelState>> states; ///< levels in ascending order
    /// Parent of the weapon. OnCreated() removes any children that rootWeapon has in the scene file.
    engine::Ref<engine::Object> rootWeapon;
    float animationHideTime = 0.5f, animationShowTime = 0.5f;
    glm::vec3 animationPosition{0, -1, 0}; ///< local position of `rootWeapon` while the weapon is out of view
    float weaponChangeDelay = 0; ///< seconds from the level change until the old weapon moves down
    float effectChangeDelay = 0; ///< seconds from the appearance of the new weapon until shots use its effects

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
    void SwitchToLevel(size_t index);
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
