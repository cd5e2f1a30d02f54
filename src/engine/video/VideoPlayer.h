#pragma once

#include "engine/render/Texture.h"
#include "engine/scene/Component.h"
#include "engine/sound/AudioSource.h"
#include "engine/video/VideoDecoder.h"

namespace engine {

enum class VideoSound {
    Direct, ///< each track with its own mute and volume; the listener's volume has no say
    AudioSource, ///< each track as loud as the source that it is given; without one it is silent
};
BOOST_DESCRIBE_ENUM(VideoSound, Direct, AudioSource)

/// Plays a video into a texture, by the clock: when the machine can't keep up it leaves pictures out. While it is
/// switched off it stands still, and then goes on.
class VideoPlayer : public Component {
public:
    std::string source; ///< an asset's name, or a file by its full path or file:// address; another one ends what plays
    bool playOnEnabled = false;
    bool loop = false;
    float speed = 1; ///< from 0 on; the sound follows, at its own pitch
    VideoSound sound = VideoSound::Direct;
    Event<std::string> onError; ///< with the reason; it doesn't try again by itself

    void Prepare(); ///< in the background; Play does it too
    bool IsPrepared();
    bool IsAhead(); ///< what comes next is decoded: neither picture nor sound will be missing
    void Play();
    void Pause();
    void Stop(); ///< and goes back to the start

    bool IsPlaying();
    double Time(); ///< seconds; exactly the length once it has ended
    bool CanSetSpeed() const { return true; }

    // These wait until the file is open. An unreadable one has neither length nor tracks nor texture.
    double Length() { return Info().length; }
    int TrackCount() { return Info().soundTracks; }
    std::shared_ptr<Texture> GetTexture(); ///< the same one as long as the source stays

    // For each sound track, from 0; also before the video is open.
    void SetTrackMuted(int track, bool muted) { At(track).muted = muted; }
    void SetTrackVolume(int track, float volume) { At(track).volume = volume; }
    void SetTrackSource(int track, AudioSource* target) { At(track).target = target; }

    void OnEnabled() override;
    void OnDisabled() override;
    void OnLateFrame(float) override;

private:
    struct Track {
        bool muted = false;
        float volume = 1;
        Ref<AudioSource> target;
        std::unique_ptr<StreamVoice> voice;
    };
    enum class State { Stopped, Playing, Paused, Ended };

    Track& At(int track);
    VideoInfo Info();
    void Open();
    void Close();
    void Advance();
    void ShowPicture();
    void PlaySound(size_t index);
    Voice::Settings SettingsOf(const Track& track) const;
    void PauseSound();
    void Silence();
    double Rate() const; ///< seconds of the video in a real one

    std::string opened;
    std::unique_ptr<VideoDecoder> decoder;
    bool failed = false;
    std::shared_ptr<Texture> texture;
    VideoDecoder::Picture picture;
    std::vector<Track> tracks;
    State state = State::Stopped;
    double time = 0; ///< runs on over repeats
    double lapStart = 0;
    int64_t lastTime = 0;

    BOOST_DESCRIBE_CLASS(VideoPlayer, (Component),
                         (source, playOnEnabled, loop, speed, sound, onError, Prepare, Play, Pause, Stop), (), ())
};

void RegisterVideoComponents();

} // namespace engine
