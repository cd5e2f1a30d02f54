#pragma once

#include "game_host/hud/DeviceSlider.h"
#include "game_host/hud/LevelsSlider.h"
#include "games/flight/PlanesGameHUD.h"
#include "widgets/Tween.h"

namespace games::planes {

/// HUD of the balloon game. Also shows the altitude and the requirements of the next level.
class AerostatGameHUD : public flight::PlanesGameHUD {
public:
    engine::Ref<widgets::Label> LabelAdditionalPoints; ///< points that the next level requires
    engine::Ref<widgets::Tween> pointsTween; ///< plays whenever the points change
    engine::Ref<game_host::LevelsSlider> LevelsSlider;
    engine::Ref<game_host::DeviceSlider> DeviceSlider;
    /// Despite their names, these labels show the current and the highest altitude.
    engine::Ref<widgets::Label> LabelVelocity, LabelVelocityRecord;
    /// Asks the player to climb or descend. Hidden while the altitude is in the range of the current level.
    engine::Ref<widgets::Label> LabelVelocityAdditional;

protected:
    void OnInit() override;
    void OnUpdateUI() override;
    void OnUpdateModel() override;

private:
    void ShowAltitudeHint();
    void ShowPointsForNextLevel();

    float shownPoints = 0;

    BOOST_DESCRIBE_CLASS(AerostatGameHUD, (PlanesGameHUD),
                         (LabelAdditionalPoints, pointsTween, LevelsSlider, DeviceSlider, LabelVelocity,
                          LabelVelocityRecord, LabelVelocityAdditional),
                         (), ())
};

} // namespace games::planes
