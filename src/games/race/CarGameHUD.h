#pragma once

#include "game_host/hud/ScaleUIPlayTween.h"
#include "games/race/CarHUDBase.h"
#include "games/race/CircleZoneValueUI.h"

namespace games::race {

/// A HUD for the race, with two round gauges. One shows the speed, the other the player's value (0 to 100, calculated
/// from the sensor's signal) and the range that this value must reach.
class CarGameHUD : public CarHUDBase {
public:
    engine::Ref<game_host::ScaleUIPlayTween> tweenPointsValue, tweenCenterText;
    engine::Ref<widgets::Label> centerText; ///< shows a message when the player exceeds their best score
    engine::Ref<CircleZoneValueUI> tachometer, spedometer;
    /// If the car exceeds its maximum speed, the needle shows only this fraction of the excess.
    float speedBostOverflowPercent = 0.2f;

protected:
    void OnInitScreen() override;
    void OnPointsChanged() override;
    void OnRecordBroken(const std::string& text) override;
    void ShowSpeed(float speed, float max) override;
    void ShowValue(int value, records::Frame frame) override;

private:
    BOOST_DESCRIBE_CLASS(CarGameHUD, (CarHUDBase),
                         (tweenPointsValue, tweenCenterText, centerText, tachometer, spedometer,
                          speedBostOverflowPercent),
                         (), ())
};

} // namespace games::race
