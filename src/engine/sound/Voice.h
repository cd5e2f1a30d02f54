#pragma once

#include "engine/sound/AudioClip.h"
#include "engine/sound/TimeStretch.h"

#include <glm/vec3.hpp>

#include <deque>
#include <optional>

namespace engine {

/// One thing that sounds on the sound device. It only makes audible what the clock says: who plays keeps the time.
class Voice {
public:
    struct Settings {
        float volume = 1;
        float pitch = 1; ///< speed of the sound; the clock's speed comes on top
        bool spatial = false;
        glm::vec3 position{0};
        float minDistance = 1; ///< as loud as can be up to here
        float maxDistance = 500; ///< silent from here on
    };

    Voice();
    ~Voice();
    Voice(const Voice&) = delete;

    void Apply(const Settings& settings);
    /// Lets the clip sound at this time of it; called every frame, it jumps only when it is clearly elsewhere.
    void Follow(const AudioClip& clip, double time, bool loop);
    void Pause();

protected:
    unsigned source = 0; ///< none when too much sounds already
    float pitch = 1; ///< with the clock's speed

private:
    AudioClip playing;
};

/// A voice that is fed piece by piece, as a video's sound is.
class StreamVoice : public Voice {
public:
    ~StreamVoice() { Clear(); }

    /// The stream's sound from this time on, to pass at this tempo. The pitch stays.
    void Queue(const Samples& samples, double time, double tempo = 1);
    /// Keeps it sounding, at this time of the stream. What is clearly too early or too late is thrown away.
    void Follow(double time);
    void Clear();
    std::optional<double> End() const; ///< of what is queued; none when nothing is

private:
    struct Piece {
        unsigned buffer;
        double time;
        double seconds; ///< that one hears
        double tempo;
    };
    void DropPlayed();
    std::deque<Piece> pieces;
    std::unique_ptr<TimeStretch> stretch; ///< from the first time that the tempo isn't 1
    double late = 0; ///< seconds of the stream that it is behind
};

} // namespace engine
