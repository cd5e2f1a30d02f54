#include "games/planes/hud/AerostatGameHUD.h"

#include "engine/core/Format.h"
#include "framework/texts/GetString.h"
#include "games/planes/settings/AerostatSettings.h"

#include <utility>

namespace games::planes {

using framework::GetString;

void AerostatGameHUD::OnInit() {
    if (LevelsSlider)
        LevelsSlider->Init();
    if (DeviceSlider)
        DeviceSlider->Init();
}

void AerostatGameHUD::OnUpdateUI() {
    PlanesGameHUD::OnUpdateUI();
    const auto frame = Device().ReadCurrentFrame();
    if (DeviceSlider)
        DeviceSlider->UpdateValues(Device().ReadValue(), frame.bottom, frame.top);
}

void AerostatGameHUD::OnUpdateModel() {
    PlanesGameHUD::OnUpdateModel();
    if (LevelsSlider && AerostatConfig().AltitudeMax)
        LevelsSlider->UpdateValue(Player().Height() / float(AerostatConfig().AltitudeMax));
    const std::string altitude = GetString("altitude_format");
    SetText(LabelVelocity, engine::Format(altitude, Player().Height() * 0.001f));
    SetText(LabelVelocityRecord,
            GetString("label_record") + " " + engine::Format(altitude, Player().MaxHeight() * 0.001f));
    if (LabelVelocityAdditional)
        ShowAltitudeHint();
    if (LabelAdditionalPoints)
        ShowPointsForNextLevel();
}

void AerostatGameHUD::ShowAltitudeHint() {
    const int side = CompareAltitudeWithLevelRange(Player());
    if (side != 0)
        LabelVelocityAdditional->text = GetString(side < 0 ? "altitude_need_up" : "altitude_need_down");
    LabelVelocityAdditional->GetObject().SetActive(side != 0);
}

void AerostatGameHUD::ShowPointsForNextLevel() {
    const auto& points = AerostatConfig().LevelPerPoints;
    const auto state = size_t(Player().State());
    LabelAdditionalPoints->text = state + 1 < points.size()
                                      ? engine::Format("{0} {1}", GetString("label_points_to_up"), points[state])
                                      : GetString("level_points_to_up_max");
    if (!pointsTween || std::exchange(shownPoints, Player().Points()) == Player().Points())
        return;
    pointsTween->ResetToBeginning();
    pointsTween->PlayForward();
}

} // namespace games::planes
