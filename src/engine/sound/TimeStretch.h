#pragma once

#include "engine/sound/MediaInput.h"

#include <memory>

namespace soundtouch {
class SoundTouch;
}

namespace engine {

/// Lets sound pass faster or slower at its own pitch. What goes in comes out a little later.
class TimeStretch {
public:
    struct Piece {
        Samples samples;
        double time = 0; ///< of the stream, where it begins
    };

    TimeStretch();
    ~TimeStretch();

    /// Takes the stream's sound from this time on, and gives what is ready; where the time jumps, it starts anew.
    Piece Pass(const Samples& samples, double time, double tempo);

private:
    std::unique_ptr<soundtouch::SoundTouch> stretcher;
    double end = 0; ///< of what it was given
};

} // namespace engine
