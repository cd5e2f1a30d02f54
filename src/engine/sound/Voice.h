#pragma once

#include "engine/sound/AudioClip.h"
#include "engine/sound/TimeStretch.h"

#include <glm/vec3.hpp>

#include <deque>

namespace engine {

/// A sound source on the sound device. The caller determines the playback position, and the voice synchronises to it.
class Voice {
public:
    struct Settings {
        float volume = 1;
        float pitch = 1; ///< factor for pitch and playback speed; also multiplied by Clock::Speed()
        bool spatial = false;
        glm::vec3 position{0};
        float minDistance = 1; ///< full volume up to this distance
        float maxDistance = 500; ///< silent beyond this distance
    };

    Voice();
    ~Voice();
    Voice(const Voice&) = delete;

    void Apply(const Settings& settings);
    /// Plays the clip. Call this every frame with the position that should be playing now, in seconds. If playback is
    /// too far from this position, it jumps there.
    void SyncTo(const AudioClip& clip, double time, bool loop);
    void Pause();

protected:
    unsigned source = 0; ///< OpenAL source; 0 if too many sounds are already playing
    float pitch = 1; ///< `Settings::pitch` multiplied by the clock's speed

private:
    AudioClip playing;
};

/// A voice for sound that arrives in pieces, such as the sound of a video.
class StreamVoice : public Voice {
public:
    ~StreamVoice() { Clear(); }

    /// Adds samples that begin at `time` in the stream, in seconds. `tempo` multiplies their speed, but doesn't change
    /// their pitch.
    void Queue(const Samples& samples, double time, double tempo = 1);
    /// Plays the queued sound. Call this every frame with the stream position that should be playing now, in seconds.
    /// Discards the queued sound if playback is too far from this position.
    void SyncTo(double time);
    void Clear();

private:
    struct Piece {
        unsigned buffer;
        double time;
        double tempo;
    };
    void RemovePlayedBuffers();
    std::deque<Piece> pieces;
    std::unique_ptr<TimeStretch> stretch; ///< only created once the tempo differs from 1
    double lag = 0; ///< seconds behind the position passed to SyncTo()
};

} // namespace engine
