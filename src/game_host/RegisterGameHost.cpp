#include "game_host/RegisterGameHost.h"

#include "game_host/hud/CamFieldOfViewUIPlayTween.h"
#include "game_host/hud/DebugMenuView.h"
#include "game_host/hud/DeviceSlider.h"
#include "game_host/hud/LevelsSlider.h"
#include "game_host/hud/PlayerLabel.h"
#include "game_host/hud/ProgressBar.h"
#include "game_host/hud/ScaleUIPlayTween.h"
#include "game_host/mirror/MirrorBindings.h"
#include "game_host/screen/DeviceWarnings.h"
#include "game_host/screen/GameEntryPoint.h"
#include "game_host/screen/GameScreen.h"
#include "game_host/screen/GameTimeLabel.h"
#include "game_host/start/GameInit.h"

namespace game_host {

void RegisterGameHost() {
    engine::RegisterComponents<CamFieldOfViewUIPlayTween, DebugMenuView, DeviceSlider, DeviceWarnings, GameAudioControl,
                               GameEntryPoint, GameInit, GameScreen, GameTimeLabel, LevelsSlider, Mirror, MirrorColor,
                               MirrorLight, MirrorParticles, MirrorVolume, OverlayPanel, PlayerLabel, ProgressBar,
                               ScaleUIPlayTween>();
}

} // namespace game_host
