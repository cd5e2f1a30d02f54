#include "ui/shell/sensors/preparation/DevicePreparationScreenController.h"

#include "cloud/content/ContentDataManager.h"
#include "framework/ApplicationSignals.h"
#include "training/DeviceManager.h"
#include "ui/shell/navigation/BiofeedbackUISignals.h"

namespace ui::shell {

void DevicePreparationScreenController::Show(framework::ScreenShowAnimationDir moveFromScreenSide) {
    uiManager->Setup();
    uiManager->SwitchToSignalPreparing();
    if (appSiteVideoPlayerManager) {
        appSiteVideoPlayerManager->StopVideo();
        appSiteVideoPlayerManager->OnVideoStarted.AddUnique({this, &DevicePreparationScreenController::EnableVideo});
    }
    preparationProvider = preparationProviderSelector->GetProvider();
    ShellScreen::Show(moveFromScreenSide);
    if (preparationProvider)
        preparationProvider->Setup(*uiManager, waitBeforeElectrodesReadTime, waitBeforeElectrodesSetDone);
}

/// Hides the screen. Doesn't stop the signal of a body sensor, because the game needs it at once.
void DevicePreparationScreenController::Hide(framework::ScreenShowAnimationDir moveToScreenSide) {
    if (appSiteVideoPlayerManager) {
        appSiteVideoPlayerManager->OnVideoStarted.Remove({this, &DevicePreparationScreenController::EnableVideo});
        appSiteVideoPlayerManager->CloseVideo();
    }
    if (preparationProvider)
        preparationProvider->Reset(training::DeviceManager::Instance()->Type() != records::EGameDeviceType::Miotra);
    preparationProvider = nullptr;
    if (const auto key = uiManager->AppSiteVidePreviewTextureCacheKey(); !key.empty())
        if (auto* content = cloud::ContentDataManager::Instance())
            content->UnloadRawFileTexture(*uiManager, key);
    ShellScreen::Hide(moveToScreenSide);
}

void DevicePreparationScreenController::OnPressStartButton() {
    if (preparationProvider)
        preparationProvider->Reset(false);
    BiofeedbackUISignals::Instance().DPS_StartMonitoringPressed.Raise();
}

void DevicePreparationScreenController::OnOtherDeviceClick() {
    BiofeedbackUISignals::Instance().DPS_OtherDevicePressed.Raise();
}

void DevicePreparationScreenController::OnBackPressed() {
    if (appSiteVideoPlayerManager && appSiteVideoPlayerManager->IsPlaying())
        return OnStopAppSiteVideoClick();
    if (preparationProvider)
        preparationProvider->Reset(true);
    framework::ApplicationSignals::Instance().AppBack.Raise();
}

void DevicePreparationScreenController::OnPlayAppSiteVideoClick() {
    const std::string film = uiManager->VideoClipKeyPath();
    if (!film.empty() && !appSiteVideoPlayerManager->IsPlaying())
        appSiteVideoPlayerManager->PlayVideo(film);
}

void DevicePreparationScreenController::OnStopAppSiteVideoClick() {
    appSiteVideoPlayerManager->StopVideo();
    uiManager->DisableVideo();
}

} // namespace ui::shell
