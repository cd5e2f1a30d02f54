#pragma once

#include "engine/scene/Component.h"
#include "engine/sound/AudioClip.h"
#include "engine/sound/Voice.h"

namespace engine {

/// Plays a clip. If `spatial` is true, the sound comes from the object's position. The position in the clip advances
/// with the clock, even without a sound device or while the application is paused.
class AudioSource : public Component {
public:
    AudioClip clip; ///< setting another clip stops playback
    bool playOnEnabled = false;
    bool loop = false;
    float volume = 1;
    float pitch = 1; ///< multiplies the pitch and the speed
    bool spatial = false;
    float minDistance = 1; ///< full volume up to this distance
    float maxDistance = 500; ///< silent beyond this distance

    void Play(); ///< resumes after a pause, otherwise starts from the beginning; does nothing while disabled
    void Pause();
    void Stop(); ///< stops the clip and all one-shots
    /// Plays a sound in addition to the clip. Several one-shots may overlap.
    void PlayOneShot(const AudioClip& sound, float factor = 1);

    bool IsPlaying(); ///< true while the clip plays; ignores one-shots
    double Time(); ///< position in the clip, in seconds; after the end, the clip's length

    Voice::Settings VoiceSettings() const; ///< current settings, including the listener's volume

    void OnEnabled() override;
    void OnDisabled() override;
    void OnLateFrame(float) override { Update(); }

private:
    struct Playback {
        AudioClip clip;
        float factor = 1;
        double time = 0;
        std::unique_ptr<Voice> voice{};

        bool Advance(double seconds, bool loop); ///< returns false once the clip has ended; with `loop`, it never ends
        void UpdateVoice(Voice::Settings settings, bool loop);
    };
    enum class State { Stopped, Playing, Paused };

    void Advance();
    void Update();

    Playback clipPlayback;
    State state = State::Stopped;
    std::vector<Playback> oneShots;
    int64_t lastAdvanceTime = 0;

    BOOST_DESCRIBE_CLASS(AudioSource, (Component),
                         (clip, playOnEnabled, loop, volume, pitch, spatial, minDistance, maxDistance, Play, Pause,
                          Stop),
                         (), ())
};

void RegisterSoundComponents();

} // namespace engine
