#pragma once

#include "games/planes/hud/PlanesGameHUD.h"

namespace games::planes {

/// Also the bee's lives, and what is left of the current one.
class BeeGameHUD : public PlanesGameHUD {
public:
    engine::Ref<widgets::Label> PointsPerLive, LabelLives;

protected:
    void OnInit() override;
    void OnUninit() override;
    void OnUpdateModel() override;

private:
    BOOST_DESCRIBE_CLASS(BeeGameHUD, (PlanesGameHUD), (PointsPerLive, LabelLives), (), ())
};

} // namespace games::planes
