#pragma once

#include "engine/render/Texture.h"
#include "engine/scene/Component.h"
#include "engine/sound/AudioSource.h"
#include "engine/video/VideoDecoder.h"

namespace engine {

enum class VideoSound {
    /// Each track uses its own volume and mute setting. AudioListener::SetVolume() doesn't apply to it, but
    /// SetFadeVolume() does.
    Direct,
    AudioSource, ///< each track uses the settings of its AudioSource, and is silent if it has none
};
BOOST_DESCRIBE_ENUM(VideoSound, Direct, AudioSource)

/// Plays a video into a texture. `speed` is multiplied by the speed of engine::Clock. Skips frames if the computer is
/// too slow. Pauses while the component is disabled, but not while the application is paused.
class VideoPlayer : public Component {
public:
    std::string source; ///< asset name, or a file's full path or file:// URL; changing it stops playback
    bool playOnEnabled = false;
    bool loop = false;
    float speed = 1; ///< playback speed; also changes the sound's tempo, but not its pitch; negative values count as 0
    VideoSound sound = VideoSound::Direct;
    /// Raised with the reason if the video can't be played. Call Prepare() or Play() to try again.
    Event<std::string> onError;

    void Prepare(); ///< opens the video in the background; Play() does this too
    bool IsPrepared();
    bool IsBufferFull(); ///< true if the next video frames and their sound are already decoded
    void Play();
    void Pause();
    void Stop(); ///< also rewinds the video

    bool IsPlaying();
    double Time(); ///< position in seconds; equal to Length() once the video has ended
    bool CanSetSpeed() const { return true; }

    // The next three functions wait until the file is open. They return 0 or null if it can't be read.
    double Length() { return Info().length; }
    int TrackCount() { return Info().soundTrackCount; }
    std::shared_ptr<Texture> GetTexture(); ///< the same texture until `source` changes

    // Settings of the sound tracks, which are numbered from 0. They may be set before the video is open.
    void SetTrackMuted(int track, bool muted) { GetOrAddTrack(track).muted = muted; }
    void SetTrackVolume(int track, float volume) { GetOrAddTrack(track).volume = volume; }
    void SetTrackAudioSource(int track, AudioSource* target) { GetOrAddTrack(track).audioSource = target; }

    void OnEnabled() override;
    void OnDisabled() override;
    void OnLateFrame(float) override;

private:
    struct Track {
        bool muted = false;
        float volume = 1;
        Ref<AudioSource> audioSource;
        std::unique_ptr<StreamVoice> voice;
    };
    enum class State { Stopped, Playing, Paused, Ended };

    Track& GetOrAddTrack(int track);
    VideoInfo Info();
    void Open();
    void Close();
    void Advance();
    void ShowPicture();
    void UpdateTrackSound(size_t index);
    Voice::Settings SettingsOf(const Track& track) const;
    void PauseSound();
    void StopSound();
    double RealTimeSpeed() const; ///< `speed` multiplied by the clock's speed

    std::string openedSource;
    std::unique_ptr<VideoDecoder> decoder;
    bool failed = false;
    std::shared_ptr<Texture> texture;
    VideoDecoder::Picture picture;
    std::vector<Track> tracks;
    State state = State::Stopped;
    double time = 0; ///< position in seconds; keeps increasing when the video repeats
    double repeatStart = 0;
    int64_t lastAdvanceTime = 0;

    BOOST_DESCRIBE_CLASS(VideoPlayer, (Component),
                         (source, playOnEnabled, loop, speed, sound, onError, Prepare, Play, Pause, Stop), (), ())
};

void RegisterVideoComponents();

} // namespace engine
