#include "ui/shell/RegisterShell.h"

#include "ui/shell/BackButton.h"
#include "ui/shell/BiofeedbackHUD.h"
#include "ui/shell/ConfigChangerMenu.h"
#include "ui/shell/ContentReleaseSelectorHandler.h"
#include "ui/shell/CopyUserId.h"
#include "ui/shell/DebugScreenMsgUtil.h"
#include "ui/shell/DeveloperPanel.h"
#include "ui/shell/DeviceCalibrationScreen.h"
#include "ui/shell/DevicePreparationScreenController.h"
#include "ui/shell/DeviceScrollView.h"
#include "ui/shell/DeviceSearchScreen.h"
#include "ui/shell/DeviceSelectionScreen.h"
#include "ui/shell/DeviceState.h"
#include "ui/shell/EegTestResultView.h"
#include "ui/shell/EegTestScrollView.h"
#include "ui/shell/EmailLoginScreen.h"
#include "ui/shell/LoginScreen.h"
#include "ui/shell/MiotraDevicePreparationProvider.h"
#include "ui/shell/MiotraPreparationUIManager.h"
#include "ui/shell/NotchHeaderHelper.h"
#include "ui/shell/PoliticsLabelClick.h"
#include "ui/shell/PopupDialog.h"
#include "ui/shell/ProfileScreen.h"
#include "ui/shell/PwdHide.h"
#include "ui/shell/RegistrationScreen.h"
#include "ui/shell/ScreenHeaderTickertape.h"
#include "ui/shell/TextSize.h"
#include "ui/shell/ToastDialog.h"
#include "ui/shell/VeltraDevicePreparationProvider.h"
#include "ui/shell/VeltraPreparationUIManager.h"
#include "ui/shell/WelcomScreen.h"

namespace ui::shell {

void RegisterShell() {
    engine::RegisterComponents<BiofeedbackHUD, BackButton, NotchHeaderHelper, PoliticsLabelClick, TextSize>();
    engine::RegisterComponents<ScreenHeaderTickertape, PopupDialog, TimeCompoundPicker, ToggledLabelListSelector,
                               ToggledListLabelItem, ToastDialog, ToastFailover, ProgressBarMultitaskWidget>();
    engine::RegisterComponents<StartUpSequence, WelcomeSreenSwipe, WelcomScreen, LoginScreen, EmailLoginScreen,
                               RegistrationScreen, UserInputController, PwdHide>();
    engine::RegisterComponents<ConfigMenuItemUI, ConfigChangerMenu, ContentReleaseSelector,
                               ContentReleaseSelectorHandler, DebugMsgView, DebugScreenMsgUtil, DeveloperPanel>();
    engine::RegisterComponents<DevicesListEntry, DevicesListDialog, DeviceSelectDialog, DeviceState,
                               CircularProgressBar, DeviceSearchScreen, PairingInstructions, InstructionsDialog,
                               ToggledDeviceList, DeviceToggledButton>();
    engine::RegisterComponents<DevicePreparationScreenController, DevicePreparationProviderSelector,
                               AppSiteVideoPlayerManager, VeltraDevicePreparationProvider, VeltraPreparationUIManager,
                               ElectrodesStateSetter, MiotraDevicePreparationProvider, MiotraPreparationUIManager>();
    engine::RegisterComponents<ProfileScreen, ProfilePhotoManager, DeviceInfoProfileView, CopyUserId>();
    engine::RegisterComponents<DeviceCalibrationScreen, StepButtonView, DeviceSelectionScreen, DeviceScrollView,
                               DeviceScrollItem>();
    engine::RegisterComponents<DeviceValueChartBounds, CalibrationValueChartController, ProfileGraph, EegResultView,
                               EegResultParamsView, EegTestResultView, EegTestScrollView, EegTestScrollViewEntry>();
}

} // namespace ui::shell
