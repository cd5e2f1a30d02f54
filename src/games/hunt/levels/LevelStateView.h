#pragma once

#include "games/hunt/levels/LevelState.h"
#include "widgets/Image.h"
#include "widgets/ProgressBar.h"

namespace games::hunt {

/// Shows the player's weapon, the next weapon, and the progress towards the next one.
class LevelStateView : public engine::Component {
public:
    engine::Ref<widgets::ProgressBar> slider;
    engine::Ref<widgets::Image> nextWeaponImage, currentWeaponImage;

    void OnCreated() override {
        for (widgets::Image* image : {currentWeaponImage.Get(), nextWeaponImage.Get()})
            if (image)
                image->GetObject().SetActive(true);
    }
    void OnLevelChanged(LevelState* level) {
        Show(currentWeaponImage, level->CurrentWeaponSprite);
        Show(nextWeaponImage, level->NextWeaponSprite);
    }
    void OnLevelProgressChanged(float progress) { slider->SetValue(progress); }

private:
    static void Show(widgets::Image* image, const widgets::SpriteRef& sprite) {
        if (!image)
            return;
        image->GetObject().SetActive(sprite != nullptr);
        image->SetSprite(sprite);
    }

    BOOST_DESCRIBE_CLASS(LevelStateView, (Component),
                         (slider, nextWeaponImage, currentWeaponImage, OnLevelChanged, OnLevelProgressChanged), (), ())
};

} // namespace games::hunt
