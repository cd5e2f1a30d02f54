#include "ui/shell/calibration/DeviceCalibrationScreen.h"

#include "engine/core/Log.h"
#include "engine/core/SetSubscribed.h"
#include "engine/sound/AudioListener.h"
#include "training/DeviceManager.h"
#include "ui/shell/developers/ChartDebugPopup.h"
#include "ui/shell/dialogs/PopupDialog.h"
#include "ui/shell/dialogs/ToastDialog.h"
#include "ui/shell/navigation/BiofeedbackUISignals.h"
#include "ui/shell/texts/Texts.h"

namespace ui::shell {

using signals::EegCalibration;
using training::DeviceManager;

static constexpr float minMusicVolume = 0.15f; ///< from 0 to 1; a lower volume causes a warning

EegCalibration& DeviceCalibrationScreen::Calibration() const {
    return *DeviceManager::Instance()->EegCalibration();
}

void DeviceCalibrationScreen::Show(framework::ScreenShowAnimationDir moveFromScreenSide) {
    engine::Log::Info("[DeviceCalibrationScreen] Show");
    SetEventsSubscribed(true);
    Calibration().ClearCalibration();
    InstructionStage();
    ShellScreen::Show(moveFromScreenSide);
    engine::AudioListener::SetVolume(1);
    Calibration().InitSignalForCalibration(true);
}

void DeviceCalibrationScreen::Hide(framework::ScreenShowAnimationDir moveToScreenSide) {
    const bool wasShown = calibrationState != CalibrationStage::None;
    calibrationState = CalibrationStage::None;
    if (wasShown) {
        Calibration().StopSignalForCalibration();
        Calibration().StopActiveStage();
        SetEventsSubscribed(false);
    }
    if (auto* texts = DebugScreenMsgUtil::Instance())
        texts->HideAll();
    if (auto* charts = engine::World::Get().Find<ChartDebugPopup>())
        charts->HideAll();
    ShellScreen::Hide(moveToScreenSide);
}

/// Subscribes to the events of the sensor, the buttons and the calibration, or unsubscribes if `subscribed` is false.
/// EegCalibration processes the signal on the sensor's thread.
void DeviceCalibrationScreen::SetEventsSubscribed(bool subscribed) {
    auto& device = *DeviceManager::Instance();
    const auto& calibration = device.EegCalibration();
    engine::SetSubscribed(device.OnReceivedSignalPackChanged, {calibration, &EegCalibration::ProcessSignalPack},
                          subscribed);
    engine::SetSubscribed(device.OnAdditionalSignalChanged, {calibration, &EegCalibration::ProcessAdditionalSignal},
                          subscribed);

    engine::SetSubscribed(framework::ApplicationSignals::Instance().AppPause,
                          {this, &DeviceCalibrationScreen::OnAppPause}, subscribed);
    engine::SetSubscribed(acceptButtonView->OnClick, {this, &DeviceCalibrationScreen::OnAcceptClick}, subscribed);
    if (autoNextStepOnDelay)
        engine::SetSubscribed(acceptButtonView->OnEnableDelayEnd, {this, &DeviceCalibrationScreen::OnAcceptClick},
                              subscribed);
    engine::SetSubscribed(calibration->OnCurrentStageComplete, {this, &DeviceCalibrationScreen::CompleteCurStage},
                          subscribed);
    engine::SetSubscribed(calibration->OnFoundedBigArtifacts, {this, &DeviceCalibrationScreen::ErrorStage}, subscribed);
    engine::SetSubscribed(calibration->OnTimeOut, {this, &DeviceCalibrationScreen::ErrorStage}, subscribed);
}

void DeviceCalibrationScreen::OnBackPressed() {
    Calibration().StopActiveStage();
    Calibration().ClearCalibration();
    framework::ApplicationSignals::Instance().AppBack.Raise();
}

void DeviceCalibrationScreen::OnAcceptClick() {
    if (acceptButtonView->IsBtnNeedWait())
        return;
    switch (calibrationState) {
    case CalibrationStage::Instruction:
        return PreFirstStage();
    case CalibrationStage::PreFirst:
        return StartStage(CalibrationStage::First);
    case CalibrationStage::PreSecond:
        return StartStage(CalibrationStage::Second);
    case CalibrationStage::Error:
        return InstructionStage();
    case CalibrationStage::Complete:
        return CompleteCalibration();
    default:
        return;
    }
}

void DeviceCalibrationScreen::InstructionStage() {
    ShowPage(CalibrationStage::Instruction, "title_device_calibration", "txt_device_calibration_desc",
             "btn_device_calibration_next");
}

void DeviceCalibrationScreen::PreFirstStage() {
    ShowPage(CalibrationStage::PreFirst, "title_device_calibration", "txt_device_calibration_pre_first",
             "btn_device_calibration_start");
    if (!DeviceManager::Instance()->CheckMusic(minMusicVolume))
        PopupDialog::Instance()->ShowOneButtonsDialog("", GetString("txt_device_calibration_audio"),
                                                      GetString("btn_close_music_warning"), {},
                                                      {.disableHeader = true});
}

void DeviceCalibrationScreen::PreSecondStage() {
    ShowPage(CalibrationStage::PreSecond, "title_device_calibration", "txt_device_calibration_pre_second",
             "btn_device_calibration_next");
    acceptButtonView->SetBtnEnabledWithDelay(needEnableAcceptBtnDelaySec);
}

void DeviceCalibrationScreen::StartStage(CalibrationStage begun) {
    ShowPage(begun, "title_device_calibration", "txt_device_calibration_process", nullptr);
    ShowProgress(0);
    const records::EegCalibrationConfig config;
    if (begun == CalibrationStage::First)
        Calibration().StartClose(config.TimeClose, config.TimeCloseMax);
    else
        Calibration().StartOpen(config.TimeOpen, config.TimeOpenMax);
}

/// Stops a running measurement when the application is paused. The user then has to start the measurement again.
void DeviceCalibrationScreen::OnAppPause(framework::AppStatus status) {
    if (status != framework::AppStatus::PAUSED)
        return;
    if (calibrationState != CalibrationStage::First && calibrationState != CalibrationStage::Second)
        return;
    Calibration().StopActiveStage();
    calibrationState == CalibrationStage::First ? PreFirstStage() : PreSecondStage();
}

void DeviceCalibrationScreen::OnFixedStep(float seconds) {
    const bool isRunning = calibrationState == CalibrationStage::First || calibrationState == CalibrationStage::Second;
    if (State != framework::ScreenState::Showing || !isRunning)
        return;
    Calibration().TimerTick(seconds);
    if (calibrationState == CalibrationStage::First || calibrationState == CalibrationStage::Second)
        ShowProgress(Calibration().Progress());
}

void DeviceCalibrationScreen::CompleteCurStage() {
    Calibration().StopActiveStage();
    audioSource->PlayOneShot(stageDoneSound);
    if (calibrationState == CalibrationStage::Second)
        EndStage();
    else if (calibrationState == CalibrationStage::First)
        PreSecondStage();
}

void DeviceCalibrationScreen::ErrorStage() {
    Calibration().StopActiveStage();
    audioSource->PlayOneShot(alarmSound);
    ShowPage(CalibrationStage::Error, "title_device_calibration_error", "txt_device_calibration_error",
             "btn_device_calibration_repeat");
}

void DeviceCalibrationScreen::EndStage() {
    ShowPage(CalibrationStage::Complete, "title_device_calibration_done", "txt_device_calibration_done",
             "btn_device_calibration_done");
    if (!Calculate()) {
        Calibration().ClearCalibration();
        return ErrorStage();
    }
    if (DeviceManager::Instance()->DeviceTestEnabled())
        return BiofeedbackUISignals::Instance().DCS_DeviceTestComplete.Raise();
    stage->SetActive(false);
    resultCard->SetActive(true);
    resultView->Show(Calibration().ResultData());
}

/// Calculates the result of the calibration. Returns false if that fails. It always fails in this edition of the
/// application, because StartCalculate() isn't implemented and throws.
bool DeviceCalibrationScreen::Calculate() const {
    using enum records::EegAlgResultType;
    try {
        return Calibration().StartCalculate(DeviceManager::Instance()->DeviceTestEnabled() ? TEST : CALIBRATION);
    } catch (const std::exception& error) {
        engine::Log::Warning(std::string("[DeviceCalibrationScreen] The result can't be calculated: ") + error.what());
        return false;
    }
}

void DeviceCalibrationScreen::CompleteCalibration() {
    if (DeviceManager::Instance()->IsConnected())
        BiofeedbackUISignals::Instance().DCS_DeviceCalibrationComplete.Raise();
    else
        ToastDialog::Instance()->Show(framework::ToastMsgType::Info, GetString("device_state_disconnected"));
}

/// Shows the page of a stage. If `btnKey` is null, the page shows the progress of a measurement instead of a button.
void DeviceCalibrationScreen::ShowPage(CalibrationStage shown, const char* headerKey, const char* textKey,
                                       const char* btnKey) {
    calibrationState = shown;
    stage->SetActive(true);
    resultCard->SetActive(false);
    headerPanel->SetActive(btnKey != nullptr);
    headerLabel->SetTextKey(headerKey);
    messageLabel->SetTextKey(textKey);
    idlePicture->SetActive(btnKey != nullptr);
    openEye->SetActive(shown == CalibrationStage::PreSecond);
    progressBarPercentLabel->GetObject().SetActive(!btnKey);
    progressBar->fillAmount = 0;
    if (!btnKey)
        return acceptButtonView->SetBtnDisabled();
    acceptButtonView->SetText(btnKey);
    acceptButtonView->SetBtnEnabled();
}

void DeviceCalibrationScreen::ShowProgress(float progress) {
    progressBar->fillAmount = progress;
    progressBarPercentLabel->text = std::to_string(int(progress * 100)) + "%";
}

} // namespace ui::shell
