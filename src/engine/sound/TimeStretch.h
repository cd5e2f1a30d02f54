#pragma once

#include "engine/sound/MediaInput.h"

#include <memory>

namespace soundtouch {
class SoundTouch;
}

namespace engine {

/// Changes the tempo of sound, but not its pitch. The output lags slightly behind the input.
class TimeStretch {
public:
    struct TimedSamples {
        Samples samples;
        double time = 0; ///< position in the stream where the samples begin, in seconds
    };

    TimeStretch();
    ~TimeStretch();

    /// Adds samples that begin at `time` in the stream, and returns the output that is ready. If there is a gap between
    /// these samples and the previous ones, first discards what is left of the previous ones.
    TimedSamples Process(const Samples& samples, double time, double tempo);

private:
    std::unique_ptr<soundtouch::SoundTouch> stretcher;
    double end = 0; ///< position in the stream, in seconds, where the latest input ends
};

} // namespace engine
