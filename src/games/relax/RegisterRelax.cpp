#include "games/relax/RegisterRelax.h"

#include "games/relax/dialogs/DialogCard.h"
#include "games/relax/dialogs/InfoStepsDialog.h"
#include "games/relax/dialogs/SmallWidgets.h"
#include "games/relax/dialogs/TextDialogs.h"
#include "games/relax/film/RelaxVideoGameMode.h"
#include "games/relax/flow/RelaxSample.h"
#include "games/relax/hud/RelaxGameHUD.h"
#include "games/relax/pictures/RelaxImageGameMode.h"

namespace games::relax {

void RegisterRelax() {
    engine::RegisterComponents<
        AmbiantSounds, ContentDownloadDialog, DialogCard, ErrorDialog, InfoDialog, InfoStepsDialog, FlashingText,
        InGameMenuScript, LabelValueUIItem, LevelCompleteMenuScript, LoadingProgressBar, LocalizedAudio,
        RelaxGameEntryPoint, RelaxGameHUD, RelaxImageGameMode, ImageGameScreen, ImageGameSettingsDialog,
        RelaxSampleGameMode, RelaxSampleGameUI, RelaxVideoGameMode, VAVConnectionDialog, WarningDialog>();
}

} // namespace games::relax
