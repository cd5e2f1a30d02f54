#include "games/planes/hud/PlanesGamesSampleHUD.h"

#include "engine/core/Format.h"
#include "engine/core/Log.h"
#include "engine/render/RenderRegistry.h"
#include "game_host/core/ApplicationManager.h"
#include "game_host/session/GameInstanceUtil.h"

namespace games::planes {

using engine::Format;

void PlanesGamesSampleHUD::OnInit() {
    upScoreBtn->onClick.Add({this, &PlanesGamesSampleHUD::OnScoreUpClicked});
}

void PlanesGamesSampleHUD::OnUninit() {
    upScoreBtn->onClick.Remove({this, &PlanesGamesSampleHUD::OnScoreUpClicked});
}

void PlanesGamesSampleHUD::OnUpdateUI() {
    PlanesGameHUD::OnUpdateUI();
    auto& status = game_host::GameInstanceUtil::Game()->Status();
    const auto frame = Device().ReadCurrentFrame();
    deviceStatusText->text =
        Format("Device status:\n  conn {0}\n  battery {1}", Device().IsConnected(), Device().BatteryValue());
    gameStatusText->text =
        Format("Game status:\n  column {0}\n  gameTime {1}\n  frame bottom/top {2}/{3}\n  paused {4}\n  score {5}",
               Device().ReadValue(), float(status.CurrentGameTime()), frame.bottom, frame.top, status.IsMenuPaused(),
               Player().Points()) +
        Format("\n fbottom t+5s {0}", Device().ReadBottom(status.CurrentGameTime() + 5));
}

void PlanesGamesSampleController::Init() {
    engine::Log::Info("[PlanesGamesSampleController] Init");
    const auto& settings = game_host::ApplicationManager::Instance().Configs().Config()->Game.Planes.DefaultGame;
    engine::Log::Info(Format("[PlanesGamesSampleController] configValue = {0}", settings.BackgroundUvSpeed));
}

void PlanesGamesSampleController::DeInit() {
    engine::Log::Info("[PlanesGamesSampleController] Deinit");
}

void DebugInfo::OnFrame(float) {
    const auto screen = engine::RenderRegistry::Get().ScreenSize();
    LabelResolution->text = Format("Resoulution: {0} x {1}", screen.x, screen.y);
}

} // namespace games::planes
