#include "game_host/screen/GameScreen.h"

#include "engine/core/Log.h"
#include "engine/core/Text.h"
#include "engine/host/Input.h"
#include "engine/host/Phone.h"
#include "engine/scene/World.h"
#include "framework/ApplicationSignals.h"
#include "framework/screens/GameLoadUtil.h"
#include "framework/texts/SLocalizationManager.h"
#include "game_host/core/ApplicationManager.h"
#include "game_host/screen/QuitNoteText.h"
#include "game_host/session/GameInstanceUtil.h"

#include <algorithm>

namespace game_host {

namespace Log = engine::Log;
using engine::World;
using framework::RuntimeAppContext;
using records::EDeviceCalibrationState;

static IGameStatus& Status() {
    return GameInstanceUtil::Game()->Status();
}

static IGameDevice& Device() {
    return *GameInstanceUtil::Game()->GetDeviceFor(0);
}

static bool NeedsCalibration() {
    const auto state = Device().CalibrationState();
    return state == EDeviceCalibrationState::REQUIRED || state == EDeviceCalibrationState::NO_STARTED;
}

static std::string WithLineBreaks(const std::string& text) {
    return engine::Replace(text, "<newline>", "\n");
}

void GameScreen::OnCreated() {
    // If no game is running, hide the whole overlay. Otherwise, the black image `fader` would cover the scene forever.
    if (!GameInstanceUtil::Game())
        return GetObject().SetActive(false);
    fader->GetObject().SetActive(true);
    fader->color = {0, 0, 0, 1};
}

void GameScreen::Init() {
    audioController = World::Get().Find<GameAudioControl>();
    obstaclesManager = World::Get().Find<IObstaclesManager>();
    Status().OnGameEndTimeOut.AddUnique({this, &GameScreen::GameTimeoutHandler});
    framework::ApplicationSignals::Instance().AppPause.AddUnique({this, &GameScreen::OnApplicationPause});
    engine::Phone::Get().onLanguageChanged.AddUnique({this, &GameScreen::SetCalibrationTexts});
    SetCalibrationTexts();
    UpdateMuteImage();
    for (auto* panel : {&pause, &calibrate, &calibrateRequired, &gameTimeout, &confirmQuit, &error})
        (*panel)->Show(false);
    if (Device().SignalWindowFilled())
        ShowIntroIfNeed();
    else
        ShowWaitThenIntro();
    fadeIn = StartRoutine(StartSceneRoutine());
    isInited = true;
}

void GameScreen::SetCalibrationTexts() {
    auto& content = GameInstanceUtil::Game()->GameContentData();
    calibrationText = WithLineBreaks(content.GetGameCalibrationLabel());
    if (!calibrationText.empty())
        calibrate->SetText(calibrationText);
    const auto requests = content.GetGameCalibrationRequests();
    if (!requests.empty() && !requests.front().empty())
        calibrateRequired->SetText(WithLineBreaks(requests.front()));
}

void GameScreen::Uninit() {
    isInited = false;
    engine::Phone::Get().onLanguageChanged.Remove({this, &GameScreen::SetCalibrationTexts});
    Status().OnGameEndTimeOut.Remove({this, &GameScreen::GameTimeoutHandler});
    framework::ApplicationSignals::Instance().AppPause.Remove({this, &GameScreen::OnApplicationPause});
}

engine::Routine GameScreen::StartSceneRoutine() {
    Log::Info("[GameScreen] StartSceneRoutine()");
    while (framework::GameLoadUtil::ContinueFadeIn(*fader))
        co_await engine::NextFrame();
    fader->GetObject().SetActive(false);
}

void GameScreen::ShowWaitThenIntro() {
    intro->SetTextKey("dialog_text_wait_game_ready");
    introButton->SetActive(false);
    intro->Show(true);
    StartRoutine(WaitGameReadyRoutine());
}

engine::Routine GameScreen::WaitGameReadyRoutine() {
    Log::Info("[GameScreen][WaitGameReadyRoutine] Start");
    do
        co_await engine::Seconds(1);
    while (isInited && !Device().SignalWindowFilled());
    Log::Info("[GameScreen][WaitGameReadyRoutine] End");
    if (isInited)
        ShowIntroIfNeed();
}

void GameScreen::ShowIntroIfNeed() {
    const bool isReady = Device().CalibrationState() == EDeviceCalibrationState::READY;
    if (isReady)
        intro->SetTextKey("dialog_text_game_ready");
    introButton->SetActive(isReady);
    intro->Show(isReady);
}

void GameScreen::OnIntroEnd() {
    intro->Show(false);
    Status().SetMenuPaused(false);
}

void GameScreen::OnCalibrate() {
    Device().StartCalibration();
}

void GameScreen::OnFrame(float seconds) {
    UpdateShade(seconds);
    if (!isInited)
        return;
    if (engine::Input::Get().WentDown(engine::Key::Back))
        OnBackKey();
    UpdateObstacles();
    UpdateCalibration();
    UpdateCoveredPanels();
    Status().SetMenuPaused(NeedsPause());
    sensorAlert->SetEnabled(!IsWaitingForUser());
    UpdateSound(seconds);
}

void GameScreen::UpdateObstacles() {
    if (!obstaclesManager)
        return;
    if (Status().IsDevicesReady() && !IsDialogOpen() && !intro->IsShown())
        obstaclesManager->ContinueGenerateEntities();
    else
        obstaclesManager->StopGenerateEntities();
}

void GameScreen::UpdateCalibration() {
    const bool isRunning = Device().CalibrationState() == EDeviceCalibrationState::RUNNING;
    calibrateRequired->Show(!intro->IsShown() && NeedsCalibration());
    calibrate->Show(isRunning);
    if (!isRunning)
        return;
    if (Device().NeedRecalibration() && Device().Type() == records::EGameDeviceType::Miotra)
        calibrate->SetText(framework::SLocalizationManager::Instance().GetString("wait_calibration_electrodes") + "\n" +
                           calibrationText);
    if (!progressLabel) {
        progressBar->SetValue(float(Status().LastCalibrationTime()) / noProgressCalibrationCycleTime);
        return;
    }
    const int progress = Device().CalibrationProgress();
    progressBar->SetValue(float(progress) * 0.01f);
    progressLabel->text = std::to_string(progress) + "%";
}

/// Prevents overlapping panels. The panels for quitting, timeouts and errors hide all other panels. The pause panel
/// hides the panels for the introduction and the calibration.
void GameScreen::UpdateCoveredPanels() {
    pause->SetCovered(IsDialogOpen());
    for (auto* panel : {&intro, &calibrate, &calibrateRequired})
        (*panel)->SetCovered(IsDialogOpen() || pause->IsShown());
}

/// Darkens the game slowly while a panel is open, because a sudden change would startle a user who has just become
/// calm.
void GameScreen::UpdateShade(float seconds) {
    constexpr float darkness = 0.3f, fadeSeconds = 0.7f;
    const float step = darkness / fadeSeconds * seconds;
    shade->SetAlpha(std::clamp(shade->Alpha() + (NeedsPause() ? step : -step), 0.0f, darkness));
}

/// Fades the sound out when the game's time is up, and back in if the user continues, because a sudden change would
/// startle players whose eyes are closed. The mute button takes effect at once.
void GameScreen::UpdateSound(float seconds) {
    constexpr float fadeSeconds = 1.5f;
    const float step = seconds / fadeSeconds;
    soundVolume = std::clamp(soundVolume + (gameTimeout->IsShown() ? -step : step), 0.0f, 1.0f);
    if (audioController)
        audioController->SetSoundEnable(!IsSoundMuted() && soundVolume > 0, soundVolume);
}

bool GameScreen::IsWaitingForUser() const {
    return IsDialogOpen() || calibrateRequired->IsShown() || pause->IsShown() || intro->IsShown();
}

void GameScreen::OnMute() {
    RuntimeAppContext::Instance().IsSoundMuted = !IsSoundMuted();
    UpdateMuteImage();
}

void GameScreen::UpdateMuteImage() {
    muteImage->SetSprite(IsSoundMuted() ? muteOnSprite : muteOffSprite);
}

void GameScreen::OnApplicationPause(framework::AppStatus status) {
    if (status != framework::AppStatus::PAUSED)
        return;
    pause->Show(true);
    UpdateCoveredPanels(); // not in the next frame, because the panel may be drawn before it
    Device().SetCalibrationPaused(true);
}

void GameScreen::OnPauseEnd() {
    pause->Show(false);
    Device().SetCalibrationPaused(false);
}

void GameScreen::ShowError() {
    RuntimeAppContext::Instance().HasGameStartFailed = true;
    error->Show(true);
}

void GameScreen::GameTimeoutHandler() {
    confirmQuit->Show(false);
    gameTimeout->Show(true);
    Status().SetMenuPaused(true);
}

void GameScreen::OnExit() {
    if (error->IsShown())
        OnQuitYes();
    else if (!gameTimeout->IsShown()) {
        confirmQuit->SetNote(QuitNoteText());
        confirmQuit->Show(true);
    }
}

/// Back means "Continue" while the quit question is open.
void GameScreen::OnBackKey() {
    if (confirmQuit->IsShown() && !isQuitting)
        OnQuitNo();
    else
        OnExit();
}

void GameScreen::OnQuitYes() {
    if (std::exchange(isQuitting, true))
        return;
    Log::Info("QUIT");
    fadeIn.Stop(); // otherwise it would counteract the fade to black
    StartRoutine(framework::GameLoadUtil::AppLoadRoutine(fader, {this, &GameScreen::GameStopped}));
}

void GameScreen::GameStopped() {
    Uninit();
    ApplicationManager::Instance().Deinit();
}

} // namespace game_host
