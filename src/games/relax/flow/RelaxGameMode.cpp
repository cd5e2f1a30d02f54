#include "games/relax/flow/RelaxGameMode.h"

#include "engine/core/Log.h"
#include "engine/core/Rounding.h"
#include "engine/core/Text.h"
#include "framework/screens/GameLoadUtil.h"
#include "framework/texts/GetString.h"

namespace games::relax {

namespace Log = engine::Log;
using framework::GetString;
using MatchStates = framework::EGameMatchState;

void RelaxGameMode::OnStarted() {
    framework::GameLoadUtil::SetOrientation(sceneOrientation);
}

void RelaxGameMode::Initialize(RelaxGameEntryPoint& entry) {
    entryPoint = &entry;
    enabledAudioMuteFromDevice = false;
    if (isUseSceneControlSettings)
        Log::Info("[RelaxGameMode] The scene's own settings are used, not those of the content");
    else
        UpdateRemoteGameSettings();
    calibrationState = Device().CalibrationState();
    hadArtifact = Device().ArtifactIsActive();
    isAudioMuteSet = game_host::GameEntryPointBase::IsAudioListenerMuted();
    SignCallbacks();
    Init();
    isInitialized = true;
    framework::ApplicationSignals::Instance().AppPause.AddUnique({this, &RelaxGameMode::PauseOrResumeCalibration});
    InitGameStatus();
    if (Device().SignalWindowFilled())
        ShowIntroduction();
    else
        WaitForValues();
}

void RelaxGameMode::InitGameStatus() {
    Status().SetMenuPaused(true);
    const double period = VAVSetting.DataSyncTime < 0 ? 0.01 : double(VAVSetting.DataSyncTime);
    Status().SetDataSyncTimers(period, 2 * period);
    Game().Managers().AttachGameTimer();
}

void RelaxGameMode::WaitForValues() {
    if (auto& screen = entryPoint->gameScreen)
        screen->ShowIntroDialogWithoutBtn([] { return engine::ToUpper(GetString("dialog_text_wait_game_ready")); });
    StartRoutine(WaitGameReadyRoutine());
}

engine::Routine RelaxGameMode::WaitGameReadyRoutine() {
    Log::Info("[RelaxGameMode][WaitGameReadyRoutine] Start");
    do
        co_await engine::Seconds(1);
    while (isInitialized && !Device().SignalWindowFilled());
    Log::Info("[RelaxGameMode][WaitGameReadyRoutine] End");
    if (isInitialized)
        ShowIntroduction();
}

std::vector<widgets::LocalizedText> RelaxGameMode::CalibrationRequestTexts() const {
    const auto& content = Game().GameContentData();
    const size_t count = content.GetGameCalibrationRequests().size();
    std::vector<widgets::LocalizedText> texts;
    for (size_t i = 0; i < count; ++i)
        texts.push_back([&content, i] {
            const auto requests = content.GetGameCalibrationRequests();
            return i < requests.size() ? requests[i] : "";
        });
    return texts;
}

void RelaxGameMode::ShowIntroduction() {
    const bool isReady = calibrationState == CalibrationState::READY;
    auto texts = isReady ? std::vector{GetString("dialog_text_game_ready")} : CalibrationRequestTexts();
    std::erase(texts, "");
    const engine::Callback<> onAccept(this, isReady ? &RelaxGameMode::StartWithoutCalibration
                                                    : &RelaxGameMode::CalibrateAndStart);
    if (auto& screen = entryPoint->gameScreen)
        screen->ShowIntroDialog(texts, onAccept);
    else if (texts.empty())
        onAccept();
}

void RelaxGameMode::StartWithoutCalibration() {
    StartMatch();
    OnCalibrationStateChanged(CalibrationState::READY);
}

void RelaxGameMode::CalibrateAndStart() {
    Device().StartCalibration();
    StartMatch();
}

void RelaxGameMode::StartMatch() {
    if (auto& screen = entryPoint->gameScreen)
        screen->SetCalibrationText([&content = Game().GameContentData()] { return content.GetGameCalibrationLabel(); });
    Log::Info("[RelaxGameMode][StartMatch]");
    MatchStateStarting();
    if (entryPoint->MatchState() == MatchStates::NotStarted)
        entryPoint->SetMatchState(MatchStates::Starting);
    SetMenuPaused(false);
}

void RelaxGameMode::OnCalibrationStateChanged(CalibrationState state) {
    if (state == CalibrationState::REQUIRED)
        Device().StartCalibration();
    else if (state == CalibrationState::READY && entryPoint->MatchState() != MatchStates::Completed)
        ShowGameSettingsDialog({this, &RelaxGameMode::SetMatchInProgress});
}

void RelaxGameMode::SetMatchInProgress() {
    entryPoint->SetMatchState(MatchStates::InProgress);
    MatchStateStarted();
}

/// Pauses the calibration while the application is in the background, and afterwards until the user continues the game.
void RelaxGameMode::PauseOrResumeCalibration(framework::AppStatus status) {
    if (status == framework::AppStatus::PAUSED)
        Device().SetCalibrationPaused(true);
    else if (!IsMenuPaused())
        Device().SetCalibrationPaused(false);
}

void RelaxGameMode::OnFrame(float seconds) {
    if (!isInitialized)
        return;
    PollDevice();
    if (entryPoint->MatchState() == MatchStates::InProgress && !IsMenuPaused())
        PlayedGameUpdated(seconds);
}

/// Reacts to artifacts, and to changes of the calibration.
void RelaxGameMode::PollDevice() {
    const bool hasArtifact = Device().ArtifactIsActive();
    if (std::exchange(hadArtifact, hasArtifact) != hasArtifact && enabledAudioMuteFromDevice)
        SetAudioMute(isAudioMuteSet);
    const auto state = Device().CalibrationState();
    if (std::exchange(calibrationState, state) != state)
        OnCalibrationStateChanged(state);
}

bool RelaxGameMode::IsInGame() const {
    return !IsMenuPaused() && !Status().IsPaused() && entryPoint->MatchState() == MatchStates::InProgress;
}

void RelaxGameMode::SetMenuPaused(bool isPause) {
    if (isPause != IsMenuPaused())
        Status().SetMenuPaused(isPause);
    if (!isPause)
        Device().SetCalibrationPaused(false);
    MenuPauseChanged();
}

void RelaxGameMode::SetAudioMute(bool isMuted) {
    isAudioMuteSet = isMuted;
    if (enabledAudioMuteFromDevice)
        isMuted = isMuted || Device().ArtifactIsActive();
    game_host::GameEntryPointBase::SetAudioListenerMute(isMuted || IsMutedByUser());
}

void RelaxGameMode::SetMutedByUser(bool isMuted) {
    framework::RuntimeAppContext::Instance().IsSoundMuted = isMuted;
    SetAudioMute(isMuted);
    MenuPauseChanged(); // lets derived classes mute sounds that bypass the audio listener
    onMutedByUserChanged();
}

float RelaxGameMode::CalculateProgressZoneByCorelation(float minBorder, float maxBorder,
                                                       records::EBFBGameToDeviceValueCorrelation correlation,
                                                       float maxBorderTargetByFrame) const {
    const bool isForward = correlation == records::EBFBGameToDeviceValueCorrelation::Forward;
    const float value = float(DataValue());
    const float arrival = float(TopFrameZone() - BottomFrameZone()) * maxBorderTargetByFrame + float(BottomFrameZone());
    if (value == 0)
        return isForward ? minBorder : maxBorder;
    if (arrival <= value)
        return isForward ? maxBorder : minBorder;
    float result = (maxBorder - minBorder) * value / arrival + minBorder;
    if (!isForward)
        result = (minBorder + maxBorder) - result;
    return std::clamp(float(engine::RoundHalfEven(result * 100)) * 0.01f, minBorder, maxBorder);
}

void RelaxGameMode::RecalculateMultimediaValue(float& currentValue, float& targetValue, float interpolateSpeed,
                                               const MediaSettings& config) const {
    const auto fixed = std::ranges::find(config.FixedValueConds, SampledDeviceStatus().FrameZoneType,
                                         &records::ValueByFrameZoneType::zoneType);
    const bool isFixed = fixed != config.FixedValueConds.end() && int(fixed->zoneType) != -1;
    targetValue = isFixed
                      ? fixed->value
                      : config.ValueMultiplayer * CalculateProgressZoneByCorelation(config.MinValue, config.MaxValue,
                                                                                    config.ValueCorrelation,
                                                                                    config.MaxValueTargetByFrame);
    currentValue = InterpolateValue(currentValue, targetValue, interpolateSpeed);
    if (!isFixed)
        currentValue = std::clamp(currentValue, config.MinValue, config.MaxValue);
}

float RelaxGameMode::InterpolateValue(float currentValue, float targetValue, float stepValue) {
    if (std::abs(currentValue - targetValue) <= stepValue)
        return targetValue;
    return currentValue < targetValue ? currentValue + stepValue : currentValue - stepValue;
}

/// Shows in the debug menu which range the player's value must reach. This range is read at intervals, so it may be
/// slightly out of date.
void RelaxGameMode::SetValues(game_host::DebugMenuView& table) const {
    table.SetValue(1, "{0}", TopFrameZone());
    table.SetValue(2, "{0}", BottomFrameZone());
}

void RelaxGameMode::DeinitGame() {
    if (!std::exchange(isInitialized, false))
        return;
    Deinit();
    framework::ApplicationSignals::Instance().AppPause.Remove({this, &RelaxGameMode::PauseOrResumeCalibration});
    UnsignCallbacks();
}

void RelaxGameMode::AbortWithError() {
    SetMenuPaused(true);
    DeinitGame();
    if (auto& screen = entryPoint->gameScreen)
        screen->ShowError(*entryPoint);
}

void RelaxGameMode::GameStopped() {
    Log::Info("[RelaxGameMode] GameStopped");
    DeinitGame();
    if (!entryPoint)
        return;
    entryPoint->SetMatchState(MatchStates::Completed);
    entryPoint->AllowGameStatisticSend();
    entryPoint->StartGameClosing();
}

void RelaxGameMode::OnDestroyed() {
    DeinitGame();
    if (entryPoint)
        entryPoint->StartGameClosing();
}

} // namespace games::relax
