#pragma once

#include "engine/core/Callback.h"

namespace pilot {

/// Plays the running game by changing how relaxed the simulated user is. Keeps the value in the target frame for a part
/// of the time, and lets it drop below for the rest.
class Player : public engine::Tracked {
public:
    explicit Player(double skill); ///< fraction of the time in the target frame, 0..1

private:
    void Play(float seconds);

    double skill;
    double time = 0; ///< seconds of play
};

} // namespace pilot
