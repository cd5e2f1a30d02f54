#include "games/relax/pictures/RelaxImageGameMode.h"

#include "engine/core/Log.h"
#include "engine/core/Maths.h"
#include "engine/core/SetSubscribed.h"
#include "engine/core/SmoothingFactor.h"
#include "framework/texts/SLocalizationManager.h"

namespace games::relax {

namespace Log = engine::Log;

void RelaxImageGameMode::UpdateRemoteGameSettings() {
    const auto remote = Game().Managers().GetConfigData<records::FImageGameSettings>();
    if (!remote)
        return;
    auto own = std::exchange(ImageGameSettings, *remote).GameDifficultyLevels;
    auto& levels = ImageGameSettings.GameDifficultyLevels;
    for (size_t i = 0; i < std::min(own.size(), levels.size()); ++i)
        levels[i].LevelAudio = own[i].LevelAudio;
}

void RelaxImageGameMode::SignCallbacks() {
    SetScreenSubscribed(true);
}

void RelaxImageGameMode::UnsignCallbacks() {
    if (gameScreen)
        SetScreenSubscribed(false);
}

void RelaxImageGameMode::SetScreenSubscribed(bool subscribed) {
    engine::SetSubscribed(gameScreen->OnDoneClicked, {this, &RelaxImageGameMode::OnItemDone}, subscribed);
    engine::SetSubscribed(gameScreen->OnSkipClicked, {this, &RelaxImageGameMode::OnItemSkiped}, subscribed);
    engine::SetSubscribed(gameScreen->OnNewLevelSelected, {this, &RelaxImageGameMode::StartLevel}, subscribed);
    engine::SetSubscribed(gameScreen->OnGameRestartClick, {this, &RelaxImageGameMode::OnGameRestarted}, subscribed);
    engine::SetSubscribed(gameScreen->OnMusicSelectedChanged, {this, &RelaxImageGameMode::OnMusicToggled}, subscribed);
    engine::SetSubscribed(gameScreen->OnGameExitClick, {this, &RelaxImageGameMode::CallExit}, subscribed);
    engine::SetSubscribed(onMutedByUserChanged, {this, &RelaxImageGameMode::UpdateMusic}, subscribed);
}

void RelaxImageGameMode::Init() {
    gameScreen->Init(*this);
    gameScreen->SetInGameUIEnabled(false);
    sound->SetLocalizationIfExist(framework::SLocalizationManager::Instance().CurrentLocalizationLanguage());
    sound->audioSource->loop = ImageGameSettings.Sound.IsLooping;
    sound->audioSource->volume = currentSoundVolume = ImageGameSettings.Sound.CurrentValue;
    UpdateMusic();
    SetEnabledAudioMuteFromDevice(ImageGameSettings.EnableAudioMuteFromDevice);
    InitLevels(0);
}

void RelaxImageGameMode::InitLevels(int startLevel) {
    gameLevels.clear();
    for (auto& pictures : level) {
        gameLevels.emplace_back().ChangeImagesList(pictures.item, shuffleMode);
        if (pictures.item.empty())
            gameLevels.back().SetLevelStatus(ImageLevelStatus::Completed); // EndLevel() skips completed levels
    }
    countDoneInRow = 0;
    currentLevelIndex = startLevel < int(gameLevels.size()) ? startLevel : 0;
    gameScreen->SelectLevelWithoutNotify(currentLevelIndex);
}

void RelaxImageGameMode::SetSoundEnabled(bool enable) {
    SetAudioMute(!enable);
    if (!enable)
        sound->audioSource->Pause();
    else if (!sound->audioSource->IsPlaying())
        sound->audioSource->Play();
}

/// Plays the music, unless the user has muted the game, or the settings allow music only after the calibration.
void RelaxImageGameMode::UpdateMusic() {
    const bool isStarted = EntryPoint()->MatchState() == framework::EGameMatchState::InProgress;
    SetSoundEnabled(!IsMutedByUser() && (isStarted || ImageGameSettings.IsSoundsInCalibrationEnabled));
}

void RelaxImageGameMode::ShowGameSettingsDialog(engine::Callback<> onSet) {
    if (auto& screen = EntryPoint()->gameScreen)
        screen->SetCloseBtnEnabled(false);
    // Stops the timer of the current picture, which is still running if the sensor was recalibrated during a level.
    itemTimerEnabled = false;
    gameScreen->ShowSetLevelDialog(std::move(onSet));
}

void RelaxImageGameMode::MatchStateStarted() {
    StartSelectedLevel();
    UpdateMusic();
}

void RelaxImageGameMode::StartSelectedLevel() {
    gameScreen->SetInGameUIEnabled(true);
    ChangeLevel(gameScreen->SelectedLevelIndex(), true);
}

bool RelaxImageGameMode::CanSelectLevelAt(int index) const {
    return gameLevels.at(size_t(index)).Status() != ImageLevelStatus::Completed;
}

void RelaxImageGameMode::ChangeLevel(int newLevel, bool andStart) {
    currentLevelIndex = std::clamp(newLevel, 0, int(gameLevels.size()) - 1);
    for (size_t passed = 0; CurrentLevel().CountAll() == 0 && passed < gameLevels.size(); ++passed)
        currentLevelIndex = (currentLevelIndex + 1) % int(gameLevels.size());
    auto& chosen = gameLevels[size_t(currentLevelIndex)];
    if (chosen.Status() == ImageLevelStatus::Completed)
        chosen.ResetLevel();
    chosen.SetLevelStatus(ImageLevelStatus::Started);
    SetCurrentImage();
    SwitchToLevelMusic();
    if (andStart && IsMenuPaused())
        SetMenuPaused(false);
}

void RelaxImageGameMode::SwitchToLevelMusic() {
    const auto& name = CurrentDifficulty().LevelAudio;
    auto& source = *sound->audioSource;
    if (name.empty() || source.clip.Name() == name)
        return;
    const bool wasPlaying = source.IsPlaying();
    source.clip = engine::AudioClip::Load(name);
    if (wasPlaying)
        SetSoundEnabled(true);
}

const RelaxImageGameMode::Difficulty& RelaxImageGameMode::CurrentDifficulty() const {
    static const Difficulty none;
    const auto& levels = ImageGameSettings.GameDifficultyLevels;
    return size_t(currentLevelIndex) < levels.size() ? levels[size_t(currentLevelIndex)] : none;
}

void RelaxImageGameMode::SetCurrentImage(bool isLastMissed) {
    gameScreen->SetGameItem(CurrentLevel().CurrentItem().Value, isLastMissed);
    gameScreen->SetSkipButtonVisible(CurrentLevel().NextItemExsists());
    itemTimerEnabled = true;
    itemTimer = 0;
}

void RelaxImageGameMode::PlayedGameUpdated(float seconds) {
    if (itemTimerEnabled && Status().IsDevicesReady() && !gameScreen->IsChangingPictures())
        UpdateTimer(seconds);
    if (GameTime() >= multimediaControlTime)
        UpdateMusicVolume();
}

void RelaxImageGameMode::UpdateTimer(float seconds) {
    const bool isFrameLow = records::Frame{BottomFrameZone(), TopFrameZone()}.Middle() < 50;
    const bool isForward =
        (deviceToTimerCorrelation == records::EBFBGameToDeviceValueCorrelation::Forward) != isFrameLow;
    const float value = engine::Clamp01(0.5f + (float(DataValue()) * 0.01f - 0.5f) * timerContrast);
    const float aim = isForward ? value : 1 - value;
    timerMultiplier = engine::Lerp(timerMultiplier, aim, engine::SmoothingFactor(timerInterpolationSpeed, seconds));
    const auto& difficulty = CurrentDifficulty();
    timerTarget = difficulty.MinTimer + timerMultiplier * (difficulty.MaxTimer - difficulty.MinTimer);
    if (itemTimer < timerTarget)
        itemTimer += seconds;
    else {
        itemTimerEnabled = false;
        itemTimer = -1;
        FailCurrentItem();
    }
    gameScreen->SetTimerValue(itemTimer / timerTarget, timerMultiplier);
}

void RelaxImageGameMode::UpdateMusicVolume() {
    if (ImageGameSettings.Sound.IsControlable) {
        RecalculateMultimediaValue(currentSoundVolume, targetSoundVolume, ImageGameSettings.ProgressInterpolationSpeed,
                                   ImageGameSettings.Sound);
        sound->audioSource->volume = currentSoundVolume;
    }
    multimediaControlTime = GameTime() + double(ImageGameSettings.ControlFrameRate);
}

void RelaxImageGameMode::Count(AchieveCustomCounters counter) {
    Game().Managers().Achieves().AddCustomPoints(1, int(counter));
}

void RelaxImageGameMode::OnItemDone() {
    if (IsInGame())
        DoneCurrentItem();
}

void RelaxImageGameMode::OnItemSkiped() {
    if (IsInGame())
        SkipCurrentItem();
}

void RelaxImageGameMode::DoneCurrentItem() {
    if (CurrentLevel().CountInGame() == 0) {
        Log::Info("[RelaxImageGameMode][DoneCurrentItem] cant done, items left");
        return;
    }
    Count(AchieveCustomCounters::ImageDone);
    Game().Managers().Achieves().SetCustomTriggerPoints(++countDoneInRow, int(AchieveCustomCounters::ImageDone));
    onFound();
    SetEndToCurrent(true);
}

void RelaxImageGameMode::SkipCurrentItem() {
    if (!CurrentLevel().NextItemExsists()) {
        Log::Info("[RelaxImageGameMode][SkipCurrentItem] Cant skip, no next item");
        return;
    }
    countDoneInRow = 0;
    Count(AchieveCustomCounters::ImageSkip);
    gameLevels[size_t(currentLevelIndex)].SkipCurrentItem();
    SetCurrentImage();
}

void RelaxImageGameMode::FailCurrentItem() {
    if (CurrentLevel().CountInGame() == 0) {
        Log::Info("[RelaxImageGameMode][FailCurrentItem] cant fail, items left");
        return;
    }
    countDoneInRow = 0;
    Count(AchieveCustomCounters::ImageFail);
    onMissed();
    SetEndToCurrent(false);
}

void RelaxImageGameMode::SetEndToCurrent(bool isDone) {
    gameLevels[size_t(currentLevelIndex)].EndCurrentItem(isDone);
    if (CurrentLevel().CountInGame() > 0)
        SetCurrentImage(!isDone);
    else
        EndLevel();
}

void RelaxImageGameMode::EndLevel() {
    itemTimerEnabled = false;
    gameLevels[size_t(currentLevelIndex)].SetLevelStatus(ImageLevelStatus::Completed);
    SetMenuPaused(true);
    const auto next =
        std::ranges::find_if(gameLevels, [](auto& each) { return each.Status() != ImageLevelStatus::Completed; });
    if (next == gameLevels.end()) {
        Log::Info("[RelaxImageGameMode][SetEndToCurrent] game end");
        OnGameEnd();
        return;
    }
    const int index = int(next - gameLevels.begin());
    gameScreen->SelectLevelWithoutNotify(index);
    Log::Info("[RelaxImageGameMode][SetEndToCurrent] next level index = " + std::to_string(index));
    Log::Info("[RelaxImageGameMode][SetEndToCurrent] Level end");
    OnLevelEnd();
}

void RelaxImageGameMode::OnGameRestarted() {
    StartRoutine(RestartAfterFrame());
}

engine::Routine RelaxImageGameMode::RestartAfterFrame() {
    co_await engine::EndOfFrame();
    RestartGame();
}

void RelaxImageGameMode::RestartGame() {
    InitLevels(0);
    gameScreen->SetInGameUIEnabled(false);
    gameScreen->ShowSetLevelDialog({this, &RelaxImageGameMode::StartSelectedLevel});
}

void RelaxImageGameMode::CallExit() {
    if (auto& screen = EntryPoint()->gameScreen)
        screen->StartSceneEnd();
    else
        EntryPoint()->StartGameTimeOut();
}

void RelaxImageGameMode::SetLabels(game_host::DebugMenuView& table) const {
    table.SetLabel(3, "MusicVolume (targ/cur)");
    table.SetLabel(4, "Timer value (cur/max)");
    table.SetLabel(5, "Timer multiplier");
}

void RelaxImageGameMode::SetValues(game_host::DebugMenuView& table) const {
    RelaxGameMode::SetValues(table);
    table.SetValue(3, "{0:F2}/{1:F2}", targetSoundVolume, currentSoundVolume);
    table.SetValue(4, "{0:F2}/{1:F2}", itemTimer, timerTarget);
    table.SetValue(5, "{0:F2}", timerMultiplier);
}

} // namespace games::relax
