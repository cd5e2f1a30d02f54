#pragma once

#include "games/relax/film/LocalizedAudio.h"
#include "games/relax/flow/RelaxGameMode.h"
#include "games/relax/pictures/ImageGameLevel.h"
#include "games/relax/pictures/ImageGameScreen.h"

namespace games::relax {

/// Levels of pictures in which the player has to find something. The time for each picture depends on the value.
class RelaxImageGameMode : public RelaxGameMode {
public:
    /// The game's own counters for achievements.
    enum class AchieveCustomCounters { ImageDone = 0, ImageSkip = 1, ImageFail = 2 };

    engine::Event<> OnLevelEnd; ///< raised if there is another level
    engine::Event<> OnGameEnd; ///< all levels are finished
    engine::Event<> onMissed; ///< a picture's time is over

    engine::Ref<ImageGameScreen> gameScreen;
    /// The content's settings replace these, except for the levels' music.
    records::FImageGameSettings ImageGameSettings;
    float timerInterpolationSpeed = 0.5f; ///< fraction of the remaining way that the timer's multiplier moves per frame
    float timerContrast = 1; ///< amplifies the value's distance from the middle, so that the effort shows
    bool shuffleMode = false;
    records::EBFBGameToDeviceValueCorrelation deviceToTimerCorrelation =
        records::EBFBGameToDeviceValueCorrelation::Forward;
    engine::Ref<LocalizedAudio> sound; ///< the music
    std::vector<FImageGameItems> level;

    float CurrentMusicVolume() const { return currentSoundVolume; }
    float TargetMusicVolume() const { return targetSoundVolume; }
    float CurrentTimer() const { return itemTimer; } ///< seconds spent on the picture; -1 while it doesn't run
    float TargetTimer() const { return timerTarget; } ///< seconds that the player has for the picture
    /// Returns the position of TargetTimer() in the level's range, 0 to 1.
    float TimerMultiplier() const { return timerMultiplier; }
    bool CanSelectLevelAt(int index) const;
    const ImageGameLevel<FImageGameItem>& CurrentLevel() const { return gameLevels.at(size_t(currentLevelIndex)); }

    bool IsAsking() const override { return gameScreen->IsAsking(); }
    bool CloseQuestion() override { return gameScreen->CloseQuestion(); }
    void Label(game_host::DebugMenuView& table) const override;
    void Fill(game_host::DebugMenuView& table) const override;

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

    void FollowScreen(bool follow);
    void InitLevels(int startLevel);
    const Difficulty& CurrentDifficulty() const;
    void PlayLevelMusic();
    void SetCurrentImage(bool isLastMissed = false);
    void UpdateTimer(float seconds);
    void UpdateMusic();

    void OnMusicSelected(bool value);
    void OnItemDone();
    void OnItemSkiped();
    void SelectNewLevel(int index) { ChangeLevel(index, true); }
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
    bool wantsMusic = true; ///< the user's choice
    float currentSoundVolume = 1, targetSoundVolume = 1;
    double multimediaControlTime = 0; ///< game time of the next update of the music
    int countDoneInRow = 0;

    BOOST_DESCRIBE_CLASS(RelaxImageGameMode, (RelaxGameMode),
                         (gameScreen, ImageGameSettings, timerInterpolationSpeed, timerContrast, shuffleMode,
                          deviceToTimerCorrelation, sound, level, onMissed),
                         (), ())
};

} // namespace games::relax
