#include "games/planes/hud/BeeGameHUD.h"

#include "engine/core/Format.h"

namespace games::planes {

void BeeGameHUD::OnInit() {
    Player().OnLivesChanged.Add({this, &BeeGameHUD::UpdateModel});
}

void BeeGameHUD::OnUninit() {
    Player().OnLivesChanged.Remove({this, &BeeGameHUD::UpdateModel});
}

void BeeGameHUD::OnUpdateModel() {
    PlanesGameHUD::OnUpdateModel();
    SetText(LabelLives, std::to_string(Player().Lives()));
    SetText(PointsPerLive, engine::Format("{0:0} / {1:0}", Player().LastPointsPerLive(), Player().PointsPerLive()));
    if (LifeBar && Player().PointsPerLive() > 0)
        LifeBar->SetValue(Player().LastPointsPerLive() / Player().PointsPerLive());
}

} // namespace games::planes
