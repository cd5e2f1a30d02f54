#pragma once

#include "game_host/hud/DeviceSlider.h"
#include "game_host/hud/LevelsSlider.h"
#include "games/flight/PlanesGameHUD.h"
#include "widgets/Tween.h"

namespace games::planes {

/// Also the aerostat's altitude, and what the next level asks for.
class AerostatGameHUD : public flight::PlanesGameHUD {
public:
    engine::Ref<widgets::Label> LabelAdditionalPoints; ///< points to the next level
    engine::Ref<widgets::Tween> pointsNews; ///< plays when points have come: then one wants to know
    engine::Ref<game_host::LevelsSlider> LevelsSlider;
    engine::Ref<game_host::DeviceSlider> DeviceSlider;
    engine::Ref<widgets::Label> LabelVelocity, LabelVelocityRecord; ///< altitudes
    engine::Ref<widgets::Label> LabelVelocityAdditional; ///< climb, or descend; only outside the level's heights

protected:
    void OnInit() override;
    void OnUpdateUI() override;
    void OnUpdateModel() override;

private:
    void ShowHint();
    void ShowPointsToNext();

    float toldPoints = 0;

    BOOST_DESCRIBE_CLASS(AerostatGameHUD, (PlanesGameHUD),
                         (LabelAdditionalPoints, pointsNews, LevelsSlider, DeviceSlider, LabelVelocity,
                          LabelVelocityRecord, LabelVelocityAdditional),
                         (), ())
};

} // namespace games::planes
