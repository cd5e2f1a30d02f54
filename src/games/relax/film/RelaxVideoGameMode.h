#pragma once

#include "engine/video/VideoPlayer.h"
#include "framework/ApplicationSignals.h"
#include "games/relax/film/LocalizedAudio.h"
#include "games/relax/flow/RelaxGameMode.h"

namespace games::relax {

/// The media of a film game: the film and the sounds that accompany it.
struct FGameModeSettings {
    std::string GameID;
    engine::Ref<engine::VideoPlayer> VideoPlayback;
    engine::Ref<AmbiantSounds> ambiantSounds;

    BOOST_DESCRIBE_CLASS(FGameModeSettings, (), (GameID, VideoPlayback, ambiantSounds), (), ())
};

/// Shows a film. Its speed and the volume of its sounds follow the player's value, as defined in the settings.
class RelaxVideoGameMode : public RelaxGameMode {
public:
    /// Counters for achievements. FullSpeedSeconds counts the seconds in which the film runs at about full speed.
    enum AchieveCounter { FullSpeedSeconds };

    FGameModeSettings GameSettings;
    /// Settings from the scene file. Settings for this game in the application's content replace them.
    records::FControlSettings ControlSettings;

    // The current speed and volumes gradually approach their targets, which follow the player's value.

    float CurrentPlaybackX() const { return playbackSpeed.current; } ///< speed of the film; 1 is its normal speed
    float TargetPlaybackX() const { return playbackSpeed.target; }
    float CurrentVideoVolume() const { return videoVolume.current; }
    float TargetVideoVolume() const { return videoVolume.target; }
    float CurrentAmbiantOneVolume() const { return ambiantOneVolume.current; }
    float TargetAmbiantOneVolume() const { return ambiantOneVolume.target; }
    float CurrentAmbiantTwoVolume() const { return ambiantTwoVolume.current; }
    float TargetAmbiantTwoVolume() const { return ambiantTwoVolume.target; }

    bool AsksToContinue() const override { return ControlSettings.IsGameExitWithDialog; }

    void SetLabels(game_host::DebugMenuView& table) const override;
    void SetValues(game_host::DebugMenuView& table) const override;

    void SetVideoSpeed(float value);
    void SetVideoVolume(float value);
    void SetVideoDirectAudioMute(int trackIndex, bool mute);
    void SetVideoDirectAudioMute(bool mute) { SetVideoDirectAudioMute(soundTrackIndex, mute); }
    void SetAmbiantOneVolume(float value) { AmbiantOne().volume = value; }
    void SetAmbiantTwoVolume(float value) { AmbiantTwo().volume = value; }
    void SetSoundEnabled(bool enable);
    void SetVideoPlayEnabled(bool enable);

protected:
    void UpdateRemoteGameSettings() override;
    void SignCallbacks() override;
    void UnsignCallbacks() override;
    void Init() override;
    void MatchStateStarting() override;
    void MatchStateStarted() override { MenuPauseChanged(); } ///< resumes the film if it was paused during calibration
    void PlayedGameUpdated(float seconds) override;
    void MenuPauseChanged() override;

private:
    /// A speed or volume that gradually follows the player's value.
    struct SmoothedValue {
        float current = 1, target = 1;
    };

    engine::VideoPlayer& Video() const { return *GameSettings.VideoPlayback; }
    engine::AudioSource& AmbiantOne() const { return *GameSettings.ambiantSounds->ambiantAudioOne->audioSource; }
    engine::AudioSource& AmbiantTwo() const { return *GameSettings.ambiantSounds->ambiantAudioTwo->audioSource; }

    void InitVideo();
    void OnVideoError(std::string reason);
    void InitAmbiantSound(engine::AudioSource& source, const MediaSettings& settings, SmoothedValue& volume);
    void CreateAudioSourceForVideo();
    void OnApplicationPause(framework::AppStatus) { MenuPauseChanged(); }
    void EndGameIfMediaEnded();
    /// Returns the name of the film or sound that has finished and should end the game, or null if there is none.
    const char* EndedMediumName() const;
    void CalculateMultimediaControl();
    void UpdateSmoothed(SmoothedValue& value, const MediaSettings& settings) const;
    void CountFullSpeedTime();

    int soundTrackIndex = 0; ///< index of the film's sound track in the user's language
    engine::Ref<engine::AudioSource> videoAudio; ///< plays the film's sound; if null, the video player plays it
    SmoothedValue videoVolume, playbackSpeed, ambiantOneVolume, ambiantTwoVolume;
    double multimediaControlTime = 0; ///< game time of the next update of speed and volumes
    double lastCountTime = 0; ///< game time of the last CountFullSpeedTime() call
    double fullSpeedSeconds = 0; ///< not yet reported to the achievements
    bool isEndHandled = false; ///< true if the game has responded to the end of the film or sound

    BOOST_DESCRIBE_CLASS(RelaxVideoGameMode, (RelaxGameMode), (GameSettings, ControlSettings), (), ())
};

} // namespace games::relax
