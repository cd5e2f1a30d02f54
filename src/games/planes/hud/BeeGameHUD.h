#pragma once

#include "games/flight/PlanesGameHUD.h"

namespace games::planes {

/// HUD of the bee game. Adds the number of lives and the remaining points of the current life to the HUD of the flying
/// games.
class BeeGameHUD : public flight::PlanesGameHUD {
public:
    engine::Ref<widgets::Label> PointsPerLive, LabelLives;
    engine::Ref<widgets::ProgressBar> LifeBar; ///< remaining fraction of the current life

protected:
    void OnInit() override;
    void OnUninit() override;
    void OnUpdateModel() override;

private:
    BOOST_DESCRIBE_CLASS(BeeGameHUD, (PlanesGameHUD), (PointsPerLive, LabelLives, LifeBar), (), ())
};

} // namespace games::planes
