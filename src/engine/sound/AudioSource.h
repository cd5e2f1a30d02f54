#pragma once

#include "engine/scene/Component.h"
#include "engine/sound/AudioClip.h"
#include "engine/sound/Voice.h"

namespace engine {

/// Plays a clip, from its object's place if it is spatial. Its time is the clock's, with or without a sound device.
class AudioSource : public Component {
public:
    AudioClip clip; ///< another one ends what plays
    bool playOnEnabled = false;
    bool loop = false;
    float volume = 1;
    float pitch = 1; ///< also the speed
    bool spatial = false;
    float minDistance = 1; ///< as loud as can be up to here
    float maxDistance = 500; ///< silent from here on

    void Play(); ///< goes on after a pause, else starts anew; does nothing while switched off
    void Pause();
    void Stop(); ///< everything that it plays
    /// Beside the clip; several may overlap.
    void PlayOneShot(const AudioClip& sound, float factor = 1);

    bool IsPlaying(); ///< the clip
    double Time(); ///< seconds into the clip; its length once it has ended

    Voice::Settings VoiceSettings() const; ///< with the listener's volume

    void OnEnabled() override;
    void OnDisabled() override;
    void OnLateFrame(float) override { Update(); }

private:
    struct Playback {
        AudioClip clip;
        float factor = 1;
        double time = 0;
        std::unique_ptr<Voice> voice{};

        bool Advance(double seconds, bool loop); ///< false from the end on
        void Sound(Voice::Settings settings, bool loop);
    };
    enum class State { Stopped, Playing, Paused };

    void Advance();
    void Update();

    Playback main;
    State state = State::Stopped;
    std::vector<Playback> oneShots;
    int64_t lastTime = 0;

    BOOST_DESCRIBE_CLASS(AudioSource, (Component),
                         (clip, playOnEnabled, loop, volume, pitch, spatial, minDistance, maxDistance, Play, Pause,
                          Stop),
                         (), ())
};

void RegisterSoundComponents();

} // namespace engine
