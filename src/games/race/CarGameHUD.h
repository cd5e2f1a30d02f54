#pragma once

#include "game_host/hud/ScaleUIPlayTween.h"
#include "games/race/CarFigures.h"
#include "games/race/CircleZoneValueUI.h"

namespace games::race {

/// The HUD of the race with a round gauge for the speed, and one for the value and its target frame.
class CarGameHUD : public CarFigures {
public:
    engine::Ref<game_host::ScaleUIPlayTween> tweenPointsValue, tweenCenterText;
    engine::Ref<widgets::Label> centerText; ///< shows a new record
    engine::Ref<CircleZoneValueUI> tachometer, spedometer;
    float speedBostOverflowPercent = 0.2f; ///< above the highest speed, the needle only moves by this fraction

protected:
    void OnInitScreen() override;
    void OnPointsChanged() override;
    void OnRecord(const std::string& text) override;
    void ShowSpeed(float speed, float max) override;
    void ShowValue(int value, records::Frame frame) override;

private:
    BOOST_DESCRIBE_CLASS(CarGameHUD, (CarFigures),
                         (tweenPointsValue, tweenCenterText, centerText, tachometer, spedometer,
                          speedBostOverflowPercent),
                         (), ())
};

} // namespace games::race
