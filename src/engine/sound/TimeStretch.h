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
    struct Piece {
        Samples samples;
        double time = 0; ///< of its beginning, in the stream
    };

    TimeStretch();
    ~TimeStretch();

    /// Adds samples that begin at `time` in the stream, and returns the finished output. Restarts if the time jumps.
    Piece Pass(const Samples& samples, double time, double tempo);

private:
    std::unique_ptr<soundtouch::SoundTouch> stretcher;
    double end = 0; ///< of the input so far, in the stream
};

} // namespace engine
