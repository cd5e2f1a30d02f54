#pragma once

#include "games/relax/film/LocalizedAudio.h"
#include "games/relax/flow/RelaxGameMode.h"
#include "games/relax/pictures/ImageGameLevel.h"
#include "games/relax/pictures/ImageGameScreen.h"

namespace games::relax {

/// A game with several levels of pictures. In each picture, the player has to find something, such as the difference
/// between two images. The time for each picture depends on the player's value.
class RelaxImageGameMode : public RelaxGameMode {
public:
    /// The game's own counters for achievements. AchieveManager identifies them by these values.
    enum class AchieveCustomCounters { ImageDone = 0, ImageSkip = 1, ImageFail = 2 };

    engine::Event<> OnLevelEnd; ///< raised when a level is finished, unless it was the last one
    engine::Event<> OnGameEnd; ///< raised when all levels are finished
    engine::Event<> onFound; ///< raised when the player has finished a picture in time
    engine::Event<> onMissed; ///< raised when the time for a picture runs out

    engine::Ref<ImageGameScreen> gameScreen;
    /// Default settings from the scene file. Settings in the downloaded or built-in content replace them, except for
    /// the music of each level.
    records::FImageGameSettings ImageGameSettings;
    /// Determines how quickly TimerMultiplier() approaches its target value: the fraction of the remaining difference
    /// that it covers in 1/60 s.
    float timerInterpolationSpeed = 0.5f;
    /// The larger this factor, the more the player's value changes the time for each picture.
    float timerContrast = 1;
    bool shuffleMode = false;
    /// With Forward, higher values of the player give more time. Reversed while the target frame is low, because the
    /// player should let go then.
    records::EBFBGameToDeviceValueCorrelation deviceToTimerCorrelation =
        records::EBFBGameToDeviceValueCorrelation::Forward;
    engine::Ref<LocalizedAudio> sound; ///< plays the music
    std::vector<FImageGameItems> level;

    float CurrentMusicVolume() const { return currentSoundVolume; }
    float TargetMusicVolume() const { return targetSoundVolume; }
    float CurrentTimer() const { return itemTimer; } ///< seconds spent on the current picture; -1 if there is none
    float TargetTimer() const { return timerTarget; } ///< seconds that the player has for the current picture
    /// Returns TargetTimer() as a fraction: 0 is the shortest time of the level, 1 the longest.
    float TimerMultiplier() const { return timerMultiplier; }
    bool CanSelectLevelAt(int index) const;
    const std::vector<ImageGameLevel<FImageGameItem>>& Levels() const { return gameLevels; }
    const ImageGameLevel<FImageGameItem>& CurrentLevel() const { return gameLevels.at(size_t(currentLevelIndex)); }

    bool IsDialogOpen() const override { return gameScreen->IsDialogOpen(); }
    bool CloseDialog() override { return gameScreen->CloseDialog(); }
    void SetLabels(game_host::DebugMenuView& table) const override;
    void SetValues(game_host::DebugMenuView& table) const override;

    void SetSoundEnabled(bool enable);
    void ChangeLevel(int newLevel, bool andStart);
    void CallExit();

protected:
    void UpdateRemoteGameSettings() override;
    void SignCallbacks() override;
    void UnsignCallbacks() override;
    void ShowGameSettingsDialog(engine::Callback<> onSet) override;
    void MatchStateStarted() override;
    void Init() override;
    void PlayedGameUpdated(float seconds) override;

private:
    using Difficulty = records::FImageGameSettings::GameDifficultySettings;

    void SetScreenSubscribed(bool subscribed);
    void InitLevels(int startLevel);
    const Difficulty& CurrentDifficulty() const;
    void SwitchToLevelMusic();
    void SetCurrentImage(bool isLastMissed = false);
    void UpdateTimer(float seconds);
    void UpdateMusicVolume();

    void OnMusicToggled(bool value) { SetMutedByUser(!value); }
    void UpdateMusic();
    void OnItemDone();
    void OnItemSkiped();
    void StartLevel(int index) { ChangeLevel(index, true); }
    void OnGameRestarted();
    engine::Routine RestartAfterFrame();
    void RestartGame();
    void StartSelectedLevel();
    void DoneCurrentItem();
    void SkipCurrentItem();
    void FailCurrentItem();
    void SetEndToCurrent(bool isDone);
    void EndLevel();
    void Count(AchieveCustomCounters counter);

    std::vector<ImageGameLevel<FImageGameItem>> gameLevels;
    int currentLevelIndex = -1;
    bool itemTimerEnabled = false;
    float itemTimer = -1;
    float timerMultiplier = 0.01f;
    float timerTarget = 0;
    float currentSoundVolume = 1, targetSoundVolume = 1;
    double multimediaControlTime = 0; ///< game time in seconds at which the music volume is next updated
    int countDoneInRow = 0;

    BOOST_DESCRIBE_CLASS(RelaxImageGameMode, (RelaxGameMode),
                         (gameScreen, ImageGameSettings, timerInterpolationSpeed, timerContrast, shuffleMode,
                          deviceToTimerCorrelation, sound, level, onFound, onMissed),
                         (), ())
};

} // namespace games::relax
