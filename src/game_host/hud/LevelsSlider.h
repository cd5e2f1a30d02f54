#pragma once

#include "widgets/Image.h"
#include "widgets/Slider.h"

namespace game_host {

/// Shows the balloon's altitude on a slider. Marks show the altitude of each level, and the lowest altitude at which
/// each kind of obstacle appears.
class LevelsSlider : public engine::Component {
public:
    /// Mark for the lowest altitude at which one kind of obstacle appears. ConfigId is the id of this kind in the
    /// settings.
    struct EntityLevelItem {
        engine::Ref<widgets::Widget> Rect;
        int ConfigId = 0;

        BOOST_DESCRIBE_CLASS(EntityLevelItem, (), (Rect, ConfigId), (), ())
    };
    /// Mark for the altitude of a level, and the sprite that shows the balloon at this level.
    struct PlayerLevelItem {
        engine::Ref<widgets::Widget> Rect;
        widgets::SpriteRef PlayerSprite;

        BOOST_DESCRIBE_CLASS(PlayerLevelItem, (), (Rect, PlayerSprite), (), ())
    };

    engine::Ref<widgets::ProgressBar> slider;
    engine::Ref<widgets::Image> handleImage;
    std::vector<EntityLevelItem> entity;
    std::vector<PlayerLevelItem> level; ///< one mark for each altitude level in the settings, lowest first

    void Init(); ///< call after the settings were loaded
    /// Shows the balloon's altitude. `value` is a fraction of the maximum altitude.
    void UpdateValue(float value) { slider->SetValue(value); }
    void UpdatePlayerLevelSprite();

private:
    static void UpdateLevelPercent(widgets::Widget* mark, float y);

    BOOST_DESCRIBE_CLASS(LevelsSlider, (Component), (slider, handleImage, entity, level), (), ())
};

} // namespace game_host
