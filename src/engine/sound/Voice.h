#pragma once

#include "engine/sound/AudioClip.h"
#include "engine/sound/TimeStretch.h"

#include <glm/vec3.hpp>

#include <deque>
#include <optional>

namespace engine {

/// A sound source on the sound device. The caller keeps the playback time, and the voice follows it.
class Voice {
public:
    struct Settings {
        float volume = 1;
        float pitch = 1; ///< speed of the sound; multiplied by the clock's speed
        bool spatial = false;
        glm::vec3 position{0};
        float minDistance = 1; ///< full volume up to this distance
        float maxDistance = 500; ///< silent beyond this distance
    };

    Voice();
    ~Voice();
    Voice(const Voice&) = delete;

    void Apply(const Settings& settings);
    /// Plays the clip at this time. Call in every frame: playback jumps only if it has drifted too far.
    void SyncTo(const AudioClip& clip, double time, bool loop);
    void Pause();

protected:
    unsigned source = 0; ///< 0 if too many sounds are playing already
    float pitch = 1; ///< multiplied by the clock's speed

private:
    AudioClip playing;
};

/// A voice for sound that arrives in pieces, such as that of a video.
class StreamVoice : public Voice {
public:
    ~StreamVoice() { Clear(); }

    /// Adds samples that begin at `time` in the stream. `tempo` changes their speed, but not their pitch.
    void Queue(const Samples& samples, double time, double tempo = 1);
    /// Plays the queued sound at this time of the stream. Call in every frame. Drops sound that is far off in time.
    void SyncTo(double time);
    void Clear();
    std::optional<double> End() const; ///< of the queued sound, in the stream; nullopt if there is none

private:
    struct Piece {
        unsigned buffer;
        double time;
        double seconds; ///< as heard
        double tempo;
    };
    void DropPlayed();
    std::deque<Piece> pieces;
    std::unique_ptr<TimeStretch> stretch; ///< null until the tempo is first changed from 1
    double late = 0; ///< seconds of the stream that playback lags behind
};

} // namespace engine
