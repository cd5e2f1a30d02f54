#pragma once

#include "games/race/CarFigures.h"
#include "games/race/Dialog.h"
#include "widgets/PlayTween.h"

namespace games::race {

/// The race's HUD with two dials. Their needles show the speed and the player's value.
class CarGameScreen : public CarFigures {
public:
    engine::Ref<Dialog> dialog; ///< shows a message when the player beats the best score
    engine::Ref<widgets::PlayTween> tweenPlay, tweenPlayDialog;
    engine::Ref<engine::Object> speedGO, tachoGO; ///< needles for the speed and the player's value
    engine::Ref<engine::Object> tachoBottomGO, tachoTopGO; ///< marks for the limits of the target frame
    engine::Ref<widgets::Image> greenZone; ///< arc on the dial, from the lower to the upper limit of the target frame

protected:
    void OnPointsChanged() override;
    void OnRecord(const std::string& text) override;
    void ShowSpeed(float speed, float max) override;
    void ShowValue(int value, records::Frame frame) override;

private:
    BOOST_DESCRIBE_CLASS(CarGameScreen, (CarFigures),
                         (dialog, tweenPlay, tweenPlayDialog, speedGO, tachoGO, tachoBottomGO, tachoTopGO, greenZone),
                         (), ())
};

} // namespace games::race
