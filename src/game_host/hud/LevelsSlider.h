#pragma once

#include "widgets/Image.h"
#include "widgets/Slider.h"

namespace game_host {

/// The aerostat's altitude, beside marks for its levels and for the heights at which things appear.
class LevelsSlider : public engine::Component {
public:
    /// The lowest altitude of a thing, by its number in the settings.
    struct EntityLevelItem {
        engine::Ref<widgets::Widget> Rect;
        int ConfigId = 0;

        BOOST_DESCRIBE_CLASS(EntityLevelItem, (), (Rect, ConfigId), (), ())
    };
    /// The altitude of a level, and what the craft looks like there.
    struct PlayerLevelItem {
        engine::Ref<widgets::Widget> Rect;
        widgets::SpriteRef PlayerSprite;

        BOOST_DESCRIBE_CLASS(PlayerLevelItem, (), (Rect, PlayerSprite), (), ())
    };

    engine::Ref<widgets::ProgressBar> slider;
    engine::Ref<widgets::Image> handleImage;
    std::vector<EntityLevelItem> entity;
    std::vector<PlayerLevelItem> level; ///< no more than the settings have

    void Init(); ///< when the game has its settings
    void UpdateValue(float value) { slider->SetValue(value); } ///< part of the highest altitude
    void UpdatePlayerLevelSprite();

private:
    static void UpdateLevelPercent(widgets::Widget* mark, float y);

    BOOST_DESCRIBE_CLASS(LevelsSlider, (Component), (slider, handleImage, entity, level), (), ())
};

} // namespace game_host
