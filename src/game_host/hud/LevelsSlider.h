#pragma once

#include "widgets/Image.h"
#include "widgets/Slider.h"

namespace game_host {

/// A slider that shows the altitude of the player's balloon. Marks show the highest altitude for each player level, and
/// the lowest altitude at which each kind of object appears.
class LevelsSlider : public engine::Component {
public:
    /// Mark for the lowest altitude at which one kind of object appears. ConfigId is the id of this kind in the balloon
    /// game's settings.
    struct EntityLevelItem {
        engine::Ref<widgets::Widget> Rect;
        int ConfigId = 0;

        BOOST_DESCRIBE_CLASS(EntityLevelItem, (), (Rect, ConfigId), (), ())
    };
    /// One of the player's levels. `Rect` marks the highest altitude that the balloon can reach at this level.
    /// PlayerSprite is shown on the slider's handle while the player is at this level.
    struct PlayerLevelItem {
        engine::Ref<widgets::Widget> Rect;
        widgets::SpriteRef PlayerSprite;

        BOOST_DESCRIBE_CLASS(PlayerLevelItem, (), (Rect, PlayerSprite), (), ())
    };

    engine::Ref<widgets::ProgressBar> slider;
    engine::Ref<widgets::Image> handleImage;
    std::vector<EntityLevelItem> entity;
    std::vector<PlayerLevelItem> level; ///< one element per player level, lowest first

    void Init(); ///< call after loading the game's settings
    /// Shows the altitude of the player's balloon. `value` is a fraction of the maximum altitude in the game.
    void UpdateValue(float value) { slider->SetValue(value); }
    void UpdatePlayerLevelSprite();

private:
    static void UpdateLevelPercent(widgets::Widget* mark, float y);

    BOOST_DESCRIBE_CLASS(LevelsSlider, (Component), (slider, handleImage, entity, level), (), ())
};

} // namespace game_host
