#pragma once

#include "widgets/Image.h"
#include "widgets/Slider.h"

namespace game_host {

/// Shows the aerostat's altitude, with marks for its levels and for the lowest altitudes of obstacles.
class LevelsSlider : public engine::Component {
public:
    /// Mark for the lowest altitude of an obstacle. ConfigId is the obstacle's id in the settings.
    struct EntityLevelItem {
        engine::Ref<widgets::Widget> Rect;
        int ConfigId = 0;

        BOOST_DESCRIBE_CLASS(EntityLevelItem, (), (Rect, ConfigId), (), ())
    };
    /// Mark for the altitude of a level, and the sprite that shows the craft there.
    struct PlayerLevelItem {
        engine::Ref<widgets::Widget> Rect;
        widgets::SpriteRef PlayerSprite;

        BOOST_DESCRIBE_CLASS(PlayerLevelItem, (), (Rect, PlayerSprite), (), ())
    };

    engine::Ref<widgets::ProgressBar> slider;
    engine::Ref<widgets::Image> handleImage;
    std::vector<EntityLevelItem> entity;
    std::vector<PlayerLevelItem> level; ///< marks for the levels, at most as many as in the settings

    void Init(); ///< call after the settings were loaded
    void UpdateValue(float value) { slider->SetValue(value); } ///< altitude as a fraction of the maximum
    void UpdatePlayerLevelSprite();

private:
    static void UpdateLevelPercent(widgets::Widget* mark, float y);

    BOOST_DESCRIBE_CLASS(LevelsSlider, (Component), (slider, handleImage, entity, level), (), ())
};

} // namespace game_host
