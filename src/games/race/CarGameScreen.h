#pragma once

#include "games/race/CarHUDBase.h"
#include "games/race/Dialog.h"
#include "widgets/PlayTween.h"

namespace games::race {

/// A HUD for the race, with two dials. One shows the speed, the other the player's value (0 to 100, calculated from the
/// sensor's signal) and the range that this value must reach.
class CarGameScreen : public CarHUDBase {
public:
    engine::Ref<Dialog> dialog; ///< shows a message when the player beats the best score
    engine::Ref<widgets::PlayTween> tweenPlay, tweenPlayDialog;
    engine::Ref<engine::Object> speedGO, tachoGO; ///< needles for the speed and the player's value
    /// Marks on the dial for the lower and the upper limit of the range that the player's value must reach.
    engine::Ref<engine::Object> tachoBottomGO, tachoTopGO;
    engine::Ref<widgets::Image> greenZone; ///< arc on the dial between tachoBottomGO and tachoTopGO

protected:
    void OnPointsChanged() override;
    void OnRecordBroken(const std::string& text) override;
    void ShowSpeed(float speed, float max) override;
    void ShowValue(int value, records::Frame frame) override;

private:
    BOOST_DESCRIBE_CLASS(CarGameScreen, (CarHUDBase),
                         (dialog, tweenPlay, tweenPlayDialog, speedGO, tachoGO, tachoBottomGO, tachoTopGO, greenZone),
                         (), ())
};

} // namespace games::race
