#pragma once

#include "game_host/api/IGameDevice.h"
#include "game_host/core/PlayerModel.h"
#include "game_host/hud/GameHUDBase.h"
#include "widgets/Image.h"
#include "widgets/Label.h"
#include "widgets/Slider.h"

namespace games::flight {

/// HUD of the flying games. Shows the player's points, the best score and a slider. Any reference may be null.
class PlanesGameHUD : public game_host::GameHUDBase {
public:
    /// Shows the middle of the range that the player's value must reach.
    engine::Ref<widgets::ProgressBar> Slider;
    engine::Ref<widgets::Image> SliderHandleImage;
    engine::Color SliderTrainingColor{1, 0.117f, 0, 0.47f}; ///< colour of the handle in training mode
    engine::Ref<widgets::Label> LabelPoints, LabelRecord;

protected:
    void OnUpdateUI() override;
    void OnUpdateModel() override;

    static game_host::PlayerModel& Player();
    static game_host::IGameDevice& Device();
    static void SetText(widgets::Label* label, const widgets::LocalizedText& text);

private:
    BOOST_DESCRIBE_CLASS(PlanesGameHUD, (GameHUDBase),
                         (Slider, SliderHandleImage, SliderTrainingColor, LabelPoints, LabelRecord), (), ())
};

} // namespace games::flight
