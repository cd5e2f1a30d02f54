#include "game_host/RegisterGameHost.h"

#include "game_host/feedback/FeedbackBindings.h"
#include "game_host/hud/CalibrationWindowController.h"
#include "game_host/hud/CamFieldOfViewUIPlayTween.h"
#include "game_host/hud/DebugMenuInput.h"
#include "game_host/hud/DebugMenuView.h"
#include "game_host/hud/DeviceDisplay.h"
#include "game_host/hud/DeviceSlider.h"
#include "game_host/hud/DeviceValueStatusView.h"
#include "game_host/hud/FrameDisplay.h"
#include "game_host/hud/LevelsSlider.h"
#include "game_host/hud/SafeAreaCanvas.h"
#include "game_host/hud/ScaleUIPlayTween.h"
#include "game_host/hud/ScoreLabel.h"
#include "game_host/hud/VAVFullDeviceStatus.h"
#include "game_host/screen/DeviceWarnings.h"
#include "game_host/screen/GameEntryPoint.h"
#include "game_host/screen/GameScreen.h"
#include "game_host/screen/GameTimeLabel.h"
#include "game_host/screen/SensorAlert.h"
#include "game_host/screen/WarningMessage.h"
#include "game_host/start/GameInit.h"
#include "game_host/start/Initialization.h"
#include "game_host/xr/ViewerScreen.h"
#include "game_host/xr/XRGameProvider.h"

namespace game_host {

void RegisterGameHost() {
    engine::RegisterComponents<CalibrationWindowController, CamFieldOfViewUIPlayTween, DebugMenuInput, DebugMenuView,
                               DeviceDisplay, DeviceSlider, DeviceValueStatusView, DeviceWarnings, FrameDisplay,
                               GameAudioControl, GameEntryPoint, GameInit, GameScreen, GameTimeLabel, Initialization,
                               LevelsSlider, SuccessMeter, FeedbackColor, FeedbackHaze, FeedbackLight,
                               FeedbackParticles, FeedbackPosition, FeedbackRotation, FeedbackVolume, OverlayPanel,
                               SafeAreaCanvas, ScaleUIPlayTween, ScoreLabel, SensorAlert, VAVFullDeviceStatus,
                               ViewerScreen, WarningMessage, XRGameProvider>();
    framework::GameMode::AddXRProvider = [](engine::Object& object) -> framework::IXRGameProvider* {
        return &object.Add<XRGameProvider>();
    };
}

} // namespace game_host
