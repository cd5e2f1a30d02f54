#pragma once

#include "engine/video/VideoPlayer.h"
#include "framework/ApplicationSignals.h"
#include "games/relax/film/LocalizedAudio.h"
#include "games/relax/flow/RelaxGameMode.h"

namespace games::relax {

/// The media of a film's scene.
struct FGameModeSettings {
    std::string GameID;
    engine::Ref<engine::VideoPlayer> VideoPlayback;
    engine::Ref<AmbiantSounds> ambiantSounds;

    BOOST_DESCRIBE_CLASS(FGameModeSettings, (), (GameID, VideoPlayback, ambiantSounds), (), ())
};

/// A film whose speed and sounds follow the value, as its settings say.
class RelaxVideoGameMode : public RelaxGameMode {
public:
    enum Counter { FullSpeed }; ///< for achievements: seconds in which the film was as fast as it gets

    /// Something that follows the value: what it is, and where it goes.
    struct Follower {
        float current = 1, target = 1;
    };

    FGameModeSettings GameSettings;
    records::FControlSettings ControlSettings; ///< those of the content take their place

    const Follower& VideoVolume() const { return videoVolume; }
    const Follower& PlaybackX() const { return playbackX; } ///< the film's speed
    const Follower& AmbiantOneVolume() const { return ambiantOneVolume; }
    const Follower& AmbiantTwoVolume() const { return ambiantTwoVolume; }

    bool AsksAtEnd() const override { return ControlSettings.IsGameExitWithDialog; }

    void Label(game_host::DebugMenuView& table) const override;
    void Fill(game_host::DebugMenuView& table) const override;

    void SetVideoSpeed(float value);
    void SetVideoVolume(float value);
    void SetVideoDirectAudioMute(int trackIndex, bool mute);
    void SetVideoDirectAudioMute(bool mute) { SetVideoDirectAudioMute(soundTrack, mute); }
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
    void MatchStateStarted() override { MenuPauseChanged(); } ///< the film may have stood still while calibrating
    void PlayedGameUpdated(float seconds) override;
    void MenuPauseChanged() override;

private:
    engine::VideoPlayer& Video() const { return *GameSettings.VideoPlayback; }
    engine::AudioSource& AmbiantOne() const { return *GameSettings.ambiantSounds->ambiantAudioOne->audioSource; }
    engine::AudioSource& AmbiantTwo() const { return *GameSettings.ambiantSounds->ambiantAudioTwo->audioSource; }

    void InitVideo();
    void OnVideoError(std::string reason);
    void InitAmbiantSound(engine::AudioSource& source, const Media& settings, Follower& volume);
    void CreateAudioSourceForVideo();
    void OnApplicationPause(framework::AppStatus status);
    void CheckExit();
    const char* EndedMedium() const; ///< none while all that may end the session go on
    void CalculateMultimediaControl();
    void Follow(Follower& value, const Media& settings) const;
    void CountFullSpeed();

    int soundTrack = 0; ///< of the film, in the user's language
    engine::Ref<engine::AudioSource> videoAudio; ///< without one, the film sounds by itself
    Follower videoVolume, playbackX, ambiantOneVolume, ambiantTwoVolume;
    double multimediaControlTime = 0; ///< game time at which the media are due again
    double countedTo = 0; ///< game time up to which it is known how fast the film was
    double atFullSpeed = 0; ///< seconds that achievements don't know of yet
    bool endTold = false; ///< the medium that has ended now ended the session already

    BOOST_DESCRIBE_CLASS(RelaxVideoGameMode, (RelaxGameMode), (GameSettings, ControlSettings), (), ())
};

} // namespace games::relax
