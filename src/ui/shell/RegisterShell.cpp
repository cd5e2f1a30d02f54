#include "ui/shell/RegisterShell.h"

#include "ui/shell/calibration/DeviceCalibrationScreen.h"
#include "ui/shell/calibration/EegTestResultView.h"
#include "ui/shell/calibration/EegTestScrollView.h"
#include "ui/shell/developers/ChartDebugPopup.h"
#include "ui/shell/developers/ConfigChangerMenu.h"
#include "ui/shell/developers/ContentReleaseSelectorHandler.h"
#include "ui/shell/developers/DebugScreenMsgUtil.h"
#include "ui/shell/developers/DeveloperPanel.h"
#include "ui/shell/dialogs/PopupDialog.h"
#include "ui/shell/dialogs/ToastDialog.h"
#include "ui/shell/dialogs/ToggledListLabelItem.h"
#include "ui/shell/header/BackButton.h"
#include "ui/shell/header/NotchHeaderHelper.h"
#include "ui/shell/header/ScreenHeaderTickertape.h"
#include "ui/shell/navigation/BiofeedbackGameMode.h"
#include "ui/shell/navigation/BiofeedbackHUD.h"
#include "ui/shell/profile/CopyUserId.h"
#include "ui/shell/profile/ProfileScreen.h"
#include "ui/shell/sensors/DeviceSelectionScreen.h"
#include "ui/shell/sensors/DeviceState.h"
#include "ui/shell/sensors/preparation/DevicePreparationScreenController.h"
#include "ui/shell/sensors/preparation/MiotraDevicePreparationProvider.h"
#include "ui/shell/sensors/preparation/MiotraPreparationUIManager.h"
#include "ui/shell/sensors/preparation/VeltraDevicePreparationProvider.h"
#include "ui/shell/sensors/preparation/VeltraPreparationUIManager.h"
#include "ui/shell/sensors/remembered/DeviceInfoProfileController.h"
#include "ui/shell/sensors/remembered/DeviceScrollView.h"
#include "ui/shell/sensors/search/DeviceSearchScreen.h"
#include "ui/shell/sign_in/EmailLoginScreen.h"
#include "ui/shell/sign_in/LoginScreen.h"
#include "ui/shell/sign_in/PwdHide.h"
#include "ui/shell/sign_in/RegistrationScreen.h"
#include "ui/shell/texts/PoliticsLabelClick.h"
#include "ui/shell/texts/TextPage.h"
#include "ui/shell/texts/TextSize.h"
#include "ui/shell/welcome/WelcomeMusic.h"
#include "ui/shell/welcome/WelcomScreen.h"

namespace ui::shell {

void RegisterShell() {
    engine::RegisterComponents<BiofeedbackGameMode, BiofeedbackHUD, BackButton, NotchHeaderHelper, PoliticsLabelClick,
                               TextPage, TextSize>();
    engine::RegisterComponents<ScreenHeaderTickertape, PopupDialog, TimeCompoundPicker, ToggledLabelListSelector,
                               ToggledListLabelItem, ToastDialog, ToastFailover, ProgressBarMultitaskWidget>();
    engine::RegisterComponents<StartUpSequence, WelcomeSreenSwipe, WelcomeMusic, WelcomScreen, LoginScreen,
                               EmailLoginScreen, RegistrationScreen, UserInputController, PwdHide>();
    engine::RegisterComponents<ConfigMenuItemUI, ConfigChangerMenu, ContentReleaseSelector,
                               ContentReleaseSelectorHandler, DebugMsgView, DebugScreenMsgUtil, ChartDebugPopup,
                               DeveloperPanel>();
    engine::RegisterComponents<DevicesListEntry, DevicesListDialog, DeviceSelectDialog, DeviceState,
                               CircularProgressBar, DeviceSearchScreen, PairingInstructions, InstructionsDialog,
                               ToggledDeviceList, DeviceToggledButton>();
    engine::RegisterComponents<DevicePreparationScreenController, DevicePreparationProviderSelector,
                               AppSiteVideoPlayerManager, VeltraDevicePreparationProvider, VeltraPreparationUIManager,
                               ElectrodesStateSetter, MiotraDevicePreparationProvider, MiotraPreparationUIManager>();
    engine::RegisterComponents<ProfileScreen, ProfilePhotoManager, DeviceInfoProfileView, DeviceInfoProfileController,
                               CopyUserId, UIOnPressHandler>();
    engine::RegisterComponents<DeviceCalibrationScreen, StepButtonView, DeviceSelectionScreen, DeviceScrollView,
                               DeviceScrollItem>();
    engine::RegisterComponents<DeviceValueChartBounds, CalibrationValueChartController, ProfileGraph, EegResultView,
                               EegResultParamsView, EegTestResultView, EegTestScrollView, EegTestScrollViewEntry>();
}

} // namespace ui::shell
