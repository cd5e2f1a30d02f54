#pragma once

#include "game_host/screen/GameEntryPoint.h"
#include "games/flight/PlanesGameHUD.h"
#include "widgets/Button.h"

namespace games::planes {

/// For developers: shows the state of the device and of the session.
class PlanesGamesSampleHUD : public flight::PlanesGameHUD {
public:
    engine::Ref<widgets::Label> deviceStatusText, gameStatusText;
    engine::Ref<widgets::Button> upScoreBtn; ///< adds a point per click

protected:
    void OnInit() override;
    void OnUninit() override;
    void OnUpdateUI() override;

private:
    void OnScoreUpClicked() { Player().SetPoints(Player().Points() + 1); }

    BOOST_DESCRIBE_CLASS(PlanesGamesSampleHUD, (PlanesGameHUD), (deviceStatusText, gameStatusText, upScoreBtn), (), ())
};

/// For developers: logs when the game starts and ends.
class PlanesGamesSampleController : public game_host::GameController {
protected:
    void Init() override;
    void DeInit() override;

private:
    BOOST_DESCRIBE_CLASS(PlanesGamesSampleController, (EntryGameControllerBase), (), (), ())
};

/// For developers: shows the screen's resolution.
class DebugInfo : public engine::Component {
public:
    engine::Ref<widgets::Label> LabelResolution;

    void OnFrame(float) override;

private:
    BOOST_DESCRIBE_CLASS(DebugInfo, (Component), (LabelResolution), (), ())
};

} // namespace games::planes
