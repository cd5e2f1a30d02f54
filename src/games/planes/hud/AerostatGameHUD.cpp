#include "games/planes/hud/AerostatGameHUD.h"

#include "engine/core/Format.h"
#include "framework/texts/GetString.h"
#include "game_host/core/ApplicationManager.h"

namespace games::planes {

using framework::GetString;

static const game_host::AerostatConfigData& Config() {
    return game_host::ApplicationManager::Instance().Configs().Config()->Game.Aerostat;
}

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
    if (LevelsSlider && Config().AltitudeMax)
        LevelsSlider->UpdateValue(Player().Height() / float(Config().AltitudeMax));
    const std::string altitude = GetString("altitude_format");
    SetText(LabelVelocity, engine::Format(altitude, Player().Height() * 0.001f));
    SetText(LabelVelocityRecord,
            GetString("label_record") + " " + engine::Format(altitude, Player().MaxHeight() * 0.001f));
    if (LabelVelocityAdditional)
        ShowHint();
    if (LabelAdditionalPoints)
        ShowPointsToNext();
}

void AerostatGameHUD::ShowHint() {
    const auto& levels = Config().AltitudeLevels;
    const auto state = size_t(Player().State());
    const float low = state ? float(levels[state - 1]) : 0, high = float(levels[state]);
    const bool isBelow = Player().Height()<low, isAbove = Player().Height()> high;
    if (isBelow || isAbove)
        LabelVelocityAdditional->text = GetString(isBelow ? "altitude_need_up" : "altitude_need_down");
    LabelVelocityAdditional->GetObject().SetActive(isBelow || isAbove);
}

void AerostatGameHUD::ShowPointsToNext() {
    const auto& points = Config().LevelPerPoints;
    const auto state = size_t(Player().State());
    LabelAdditionalPoints->text = state + 1 < points.size()
                                      ? engine::Format("{0} {1}", GetString("label_points_to_up"), points[state])
                                      : GetString("level_points_to_up_max");
}

} // namespace games::planes
