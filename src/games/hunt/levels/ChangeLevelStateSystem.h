#pragma once

#include "games/hunt/enemies/HuntComponent.h"
#include "games/hunt/levels/LevelState.h"

namespace games::hunt {

/// Changes the player's weapon when the points leave the range of the current level. Each change of the points moves
/// the player by one level at most. The old weapon moves down out of view, then the new one moves up.
class ChangeLevelStateSystem : public game_host::GameComponent {
public:
    std::vector<engine::Ref<LevelState>> states; ///< levels in ascending order
    engine::Ref<engine::Object> rootWeapon; ///< parent of the weapon; its original children are removed at the start
    float animationHideTime = 0.5f, animationShowTime = 0.5f;
    glm::vec3 animationPosition{0, -1, 0}; ///< local position of `rootWeapon` while the weapon is out of view
    float weaponChangeDelay = 0; ///< seconds from the change of the level until the old weapon moves down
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
