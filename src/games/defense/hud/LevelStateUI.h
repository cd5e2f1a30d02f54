#pragma once

#include "games/defense/hud/Progress.h"
#include "games/defense/spawn/ChangeLevelStateSystem.h"
#include "widgets/Image.h"

namespace games::defense {

/// Shows the mage's current weapon, the next weapon, and the player's progress towards the next weapon.
class LevelStateUI : public engine::Component {
public:
    engine::Ref<ChangeLevelStateSystem> levelSystem; ///< if null, the ChangeLevelStateSystem on this object is used
    engine::Ref<widgets::Image> currentWeapon, nextWeapon;
    engine::Ref<ProgressBarDisplay> progressBar;

    void ChangeState(const LevelState& newLevel) {
        if (!currentWeapon || !nextWeapon)
            return;
        Show(*currentWeapon, newLevel.currentWeaponSprite);
        Show(*nextWeapon, newLevel.nextWeaponSprite);
    }
    void UpdateProgress(float progress) { progressBar->UpdateData(std::min(progress, 1.f)); }

    void OnStarted() override {
        if (!levelSystem)
            levelSystem = Get<ChangeLevelStateSystem>();
        levelSystem->OnLevelStateChanged.Add({this, &LevelStateUI::ChangeState});
        levelSystem->OnPercentageTonextLevelChanged.Add({this, &LevelStateUI::UpdateProgress});
        ChangeState(levelSystem->CurrentState());
    }

private:
    static void Show(widgets::Image& image, const widgets::SpriteRef& sprite) {
        image.SetSprite(sprite);
        image.SetAlpha(sprite ? 1 : 0);
    }

    BOOST_DESCRIBE_CLASS(LevelStateUI, (Component), (levelSystem, currentWeapon, nextWeapon, progressBar), (), ())
};

} // namespace games::defense
