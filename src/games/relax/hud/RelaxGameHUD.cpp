#include "games/relax/hud/RelaxGameHUD.h"

#include "engine/core/Clock.h"
#include "engine/core/Log.h"
#include "engine/host/Phone.h"
#include "framework/RuntimeAppContext.h"
#include "framework/screens/GameLoadUtil.h"
#include "framework/texts/GetString.h"
#include "game_host/screen/QuitNoteText.h"
#include "widgets/InputRouter.h"

namespace games::relax {

using framework::GetString;
using game_host::XRGameProvider;
using records::ECalibrationStatus;

static constexpr float menuShownTime = 5, menuFadeTime = 0.7f; ///< in seconds
static constexpr double longTouchTime = 0.5;

void RelaxGameHUD::HideAll() {
    for (engine::Component* part : std::initializer_list<engine::Component*>{
             levelCompleteMenu, DeviceValueProgressBar, calibrationWindowController, IntroduceDialog, QuitDialogScript,
             error, idleMenuButton})
        if (part)
            part->GetObject().SetActive(false);
    for (auto& part : {inGameMenu, DebugMenu, SimulationDevicePanel, pauseOverlay})
        if (part)
            part->SetActive(false);
    ShowMenu(false);
}

/// Prepares the HUD for the game, and fades in the scene. Doesn't call HideAll(), because the game mode may already be
/// showing text.
void RelaxGameHUD::Initialize(RelaxGameEntryPoint& entry) {
    entryPoint = &entry;
    fader->color = {0, 0, 0, 1};
    fader->GetObject().SetActive(true);
    entry.GameStatus().OnGameEndTimeOut.Add({this, &RelaxGameHUD::OnGameTimeOut});
    entry.GameStatus().OnCalibrationStatusChanged.Add({this, &RelaxGameHUD::OnCalibrationStatus});
    entry.gameMode->onMutedByUserChanged.Add({this, &RelaxGameHUD::UpdateMuteImage});
    UpdateMuteImage();
    framework::ApplicationSignals::Instance().AppPause.Add({this, &RelaxGameHUD::OnApplicationPause});
    if (DeviceValueProgressBar)
        DeviceValueProgressBar->Initialize();
    isInitialized = true;
    SetXrEnabled(entry.isAllowXR);
    fadeIn = StartRoutine(FadeIn());
}

void RelaxGameHUD::ShowError(RelaxGameEntryPoint& entry) {
    framework::RuntimeAppContext::Instance().HasGameStartFailed = true;
    entryPoint = &entry;
    HideAll();
    if (FullDeviceStatus)
        FullDeviceStatus->GetObject().SetActive(false);
    error->Show("", GetString("error_planes"), {}, {this, &RelaxGameHUD::StartSceneEnd});
}

void RelaxGameHUD::DeInitialize() {
    if (!std::exchange(isInitialized, false))
        return;
    entryPoint->GameStatus().OnGameEndTimeOut.Remove({this, &RelaxGameHUD::OnGameTimeOut});
    entryPoint->GameStatus().OnCalibrationStatusChanged.Remove({this, &RelaxGameHUD::OnCalibrationStatus});
    framework::ApplicationSignals::Instance().AppPause.Remove({this, &RelaxGameHUD::OnApplicationPause});
}

engine::Routine RelaxGameHUD::FadeIn() {
    while (framework::GameLoadUtil::ContinueFadeIn(*fader))
        co_await engine::NextFrame();
    fader->GetObject().SetActive(false);
}

void RelaxGameHUD::ShowIntroDialogWithoutBtn(const widgets::LocalizedText& text) {
    IntroduceDialog->Show("", {text}, {}, true);
}

void RelaxGameHUD::ShowIntroDialog(const std::vector<widgets::LocalizedText>& texts, engine::Callback<> onContinue) {
    IntroduceDialog->Show("", texts, std::move(onContinue), false);
}

void RelaxGameHUD::SetCalibrationText(const widgets::LocalizedText& text) {
    if (!text.empty())
        nextCalibrationText = text;
}

void RelaxGameHUD::ShowCalibrationStatus(bool isShow, const widgets::LocalizedText& text) {
    if (isShow)
        calibrationWindowController->Show(text);
    else
        calibrationWindowController->Hide();
}

void RelaxGameHUD::OnCalibrationStatus(ECalibrationStatus status) {
    auto text = currentCalibrationText;
    if (status == ECalibrationStatus::OUT_OF_TIME)
        text = GetString("calibration_out_of_time");
    else if (text.empty())
        text = GetString(status == ECalibrationStatus::WAIT_DATA ? "Loading_VAV_Calibration"
                                                                 : "Loading_VAV_Calibration_dot");
    calibrationWindowController->OutOfTime(text, status == ECalibrationStatus::WAIT_DATA);
}

void RelaxGameHUD::OnFrame(float seconds) {
    const bool wentBack = engine::Input::Get().WentDown(engine::Key::Back);
    UpdateStereoView();
    sensorAlert->SetEnabled(isInitialized && !IsErrorShown() && !entryPoint->GameStatus().IsPaused());
    if (IsErrorShown()) {
        if (wentBack)
            StartSceneEnd();
        return;
    }
    if (!isInitialized)
        return;
    PollDevice();
    PollCalibration();
    UpdateMenuButton(seconds);
    if (wentBack)
        OnBackKey();
    UpdateTextVisibility();
}

/// Updates the stereo view, which is shown while the simulated phone is in a VR viewer (a headset that holds a phone).
/// Taking the phone out of the viewer counts as pressing a close button: this function then pauses the game and asks
/// whether to quit.
void RelaxGameHUD::UpdateStereoView() {
    if (XRGameProvider::IsXrModeEnabled())
        entryPoint->XRProvider().UpdateXr();
    if (!XRGameProvider::IsCloseButtonPressed())
        return;
    // The simulated phone is out of the viewer, so this call always stops the stereo view. If isAllowXR is true, the
    // view starts again when the phone is put back.
    SetXrEnabled(entryPoint->isAllowXR);
    OnMenuButton();
}

/// Closes the quit dialog or the game's own dialog. If neither can be closed, asks whether to quit.
void RelaxGameHUD::OnBackKey() {
    if (QuitDialogScript->IsShown() && !isEnding) {
        QuitDialogScript->Hide();
        return OnContinuePressed();
    }
    const bool isCovered = IsDialogOpen() || calibrationWindowController->GetObject().IsActive();
    if (isCovered || !entryPoint->gameMode->CloseDialog())
        OnMenuButton();
}

void RelaxGameHUD::PollDevice() {
    const auto& device = Device();
    if (DeviceValueProgressBar) {
        const auto& mode = *entryPoint->gameMode;
        DeviceValueProgressBar->SetProgressValues(device.ReadValueF(), float(mode.TopFrameZone()) * 0.01f,
                                                  float(mode.BottomFrameZone()) * 0.01f);
        DeviceValueProgressBar->SetProgressColorType(device.ReadColorGroup());
    }
    const DeviceState state{device.ConnectionState(),  device.SignalState(),    device.ArtifactIsActive(),
                            device.DevicePowerState(), device.ElectrodeState(), engine::Phone::Get().IsBluetoothOn()};
    if (FullDeviceStatus && std::exchange(lastDeviceState, state) != state)
        FullDeviceStatus->DeterminateVAVDeviceState();
}

void RelaxGameHUD::PollCalibration() {
    const auto state = Device().CalibrationState();
    if (std::exchange(calibrationState, state) == state)
        return;
    if (state == CalibrationState::READY)
        ShowCalibrationStatus(false, "");
    if (state != CalibrationState::RUNNING)
        return;
    auto& texts = framework::SLocalizationManager::Instance();
    const auto standard = GetString(texts.ContainsStringKey("calibration") ? "calibration" : "Loading_VAV_Calibration");
    currentCalibrationText = std::exchange(nextCalibrationText, "");
    ShowCalibrationStatus(true, currentCalibrationText.empty() ? standard : currentCalibrationText);
    SetCloseBtnEnabled(true); // needed because the calibration window covers the game's own exit button
    ShowMenu(isMenuButtonAllowed);
}

/// Hides the introduction and the calibration text while another dialog is open.
void RelaxGameHUD::UpdateTextVisibility() {
    const bool isCovered = IsDialogOpen() || pauseOverlay->IsActive();
    for (engine::Component* text :
         std::initializer_list<engine::Component*>{calibrationWindowController, IntroduceDialog})
        text->Get<widgets::Widget>()->SetAlpha(isCovered ? 0 : 1);
}

void RelaxGameHUD::UpdateMenuButton(float seconds) {
    const auto& touches = engine::Input::Get().Touches();
    if (touches.size() == 1 && isMenuButtonAllowed)
        OnTouch(touches.front());
    if (idleMenuButton)
        idleMenuButton->GetObject().SetActive(isMenuButtonAllowed);
    if (!isMenuButtonAllowed)
        return;
    if (IsInstructionShown())
        ShowMenu(true);
    if (menuTimeLeft <= 0)
        return;
    menuTimeLeft -= seconds;
    if (MenuButton)
        MenuButton->Get<widgets::Widget>()->SetAlpha(std::min(menuTimeLeft / menuFadeTime, 1.0f));
    if (menuTimeLeft <= 0)
        ShowMenu(false);
}

bool RelaxGameHUD::IsInstructionShown() const {
    return IntroduceDialog->dialog->IsShown() || calibrationWindowController->GetObject().IsActive();
}

void RelaxGameHUD::OnTouch(const engine::Touch& touch) {
    const double now = engine::Clock::Get().Time();
    if (touch.phase == engine::TouchPhase::Began) {
        touchTime = now;
        isControlTouched = widgets::InputRouter::ObjectAt(touch.position);
    }
    if (touch.phase != engine::TouchPhase::Ended && touch.phase != engine::TouchPhase::Cancelled)
        return;
    if (inGameMenu && !isControlTouched && now - touchTime > longTouchTime)
        inGameMenu->SetActive(!inGameMenu->IsActive());
    if (menuTimeLeft <= menuFadeTime)
        ShowMenu(true);
}

void RelaxGameHUD::ShowMenu(bool show) {
    if (MenuButton)
        MenuButton->GetObject().SetActive(show);
    menuTimeLeft = show ? menuShownTime : 0;
}

void RelaxGameHUD::SetCloseBtnEnabled(bool value) {
    isMenuButtonAllowed = value;
    if (value)
        return;
    ShowMenu(false);
    // Hide inGameMenu now, because the user can't hide it with a long press while isMenuButtonAllowed is false.
    if (inGameMenu)
        inGameMenu->SetActive(false);
}

void RelaxGameHUD::ClickMuteHandler() {
    entryPoint->gameMode->SetMutedByUser(!entryPoint->gameMode->IsMutedByUser());
}

void RelaxGameHUD::UpdateMuteImage() {
    MuteImage->SetSprite(entryPoint->gameMode->IsMutedByUser() ? MuteOnSprite : MuteOffSprite);
}

void RelaxGameHUD::SetXrEnabled(bool value) {
    engine::Log::Info(std::string("[RelaxGameHUD][SetXrEnabled] XR is ") + (entryPoint->isAllowXR ? "True" : "False"));
    entryPoint->XRProvider().SetXREnabled(value);
}

void RelaxGameHUD::OnMenuButton() {
    if (isEnding || IsDialogOpen())
        return;
    entryPoint->gameMode->SetMenuPaused(true);
    pauseOverlay->SetActive(false); // the dialog can end the pause too
    QuitDialogScript->Show(GetString("Quit"), GetString("User_Quit_Body"), {this, &RelaxGameHUD::OnContinuePressed},
                           {this, &RelaxGameHUD::StartSceneEnd});
    quitNote->SetText(game_host::QuitNoteText());
}

void RelaxGameHUD::OnContinuePressed() {
    entryPoint->gameMode->SetMenuPaused(IntroduceDialog->dialog->IsShown() || entryPoint->gameMode->IsDialogOpen());
}

/// Pauses the game until the user taps the screen. If a dialog has already paused it, the user continues there.
void RelaxGameHUD::OnApplicationPause(framework::AppStatus status) {
    if (status != framework::AppStatus::PAUSED || entryPoint->gameMode->IsMenuPaused())
        return;
    entryPoint->gameMode->SetMenuPaused(true);
    pauseOverlay->SetActive(true);
    UpdateTextVisibility(); // not in the next frame, because the message may be drawn before it
}

void RelaxGameHUD::OnPauseEnd() {
    pauseOverlay->SetActive(false);
    entryPoint->gameMode->SetMenuPaused(false);
}

void RelaxGameHUD::OnGameTimeOut() {
    if (isEnding)
        return;
    entryPoint->gameMode->SetMenuPaused(true);
    if (!entryPoint->gameMode->AsksToContinue())
        return StartSceneEnd();
    QuitDialogScript->Hide();
    levelCompleteMenu->Show(GetString("Game_Time_Expired_Header"), GetString("Game_Time_Expired"),
                            {this, &RelaxGameHUD::OnContinuePressed}, {this, &RelaxGameHUD::StartSceneEnd});
}

void RelaxGameHUD::StartSceneEnd() {
    if (std::exchange(isEnding, true))
        return;
    fadeIn.Stop(); // otherwise it would counteract the fade to black
    StartRoutine(framework::GameLoadUtil::AppLoadRoutine(fader, {this, &RelaxGameHUD::GameStopped}));
}

void RelaxGameHUD::GameStopped() {
    entryPoint->gameMode->GameStopped();
}

} // namespace games::relax
