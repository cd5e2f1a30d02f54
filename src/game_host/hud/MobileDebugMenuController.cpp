#include "game_host/hud/MobileDebugMenuController.h"

#include "engine/scene/World.h"
#include "game_host/session/GameInstanceUtil.h"

namespace game_host {

void MobileDebugMenuController::OnInit() {
    View().SetLabel(0, "Column %/raw");
    View().SetLabel(1, "TopFrameValue");
    View().SetLabel(2, "BottomFrameValues");
    View().SetLabel(8, "GameTimer");
    View().SetLabel(9, "LastCalibrationTime");
    View().SetLabel(10, "CalibrationStatus");
    View().SetLabel(11, "ReceivedDeviceValue");
    gameRows = engine::World::Get().Find<IDebugRows>();
    if (gameRows)
        gameRows->SetLabels(View());
}

void MobileDebugMenuController::OnUpdateData() {
    auto* game = GameInstanceUtil::Game();
    if (!game || !game->IsInitialized())
        return;
    const IGameDevice& device = *game->GetDeviceFor(0);
    const auto frame = device.ReadCurrentFrame();
    View().SetValue(0, "{0:F2}/{1:F2}", device.ReadValueF(), device.ReadUnclampedValue());
    View().SetValue(1, "{0}", frame.top);
    View().SetValue(2, "{0}", frame.bottom);
    View().SetValue(8, "{0:F2}", game->Status().CurrentGameTime());
    View().SetValue(9, "{0:F2}", game->Status().LastCalibrationTime());
    View().SetValue(10, "{0}", device.CalibrationState());
    View().SetValue(11, "{0:F6}", device.LastRawSignal());
    if (gameRows)
        gameRows->SetValues(View());
}

} // namespace game_host
