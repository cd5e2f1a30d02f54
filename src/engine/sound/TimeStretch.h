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
        double time = 0; ///< position of the first sample in the stream, in seconds
    };

    TimeStretch();
    ~TimeStretch();

    /// Adds samples that begin at `time` in the stream, and returns the output that is ready. If `time` doesn't
    /// continue the last samples, discards those first.
    Piece Pass(const Samples& samples, double time, double tempo);

private:
    std::unique_ptr<soundtouch::SoundTouch> stretcher;
    double end = 0; ///< end of the input so far, in seconds of the stream
};

} // namespace engine
