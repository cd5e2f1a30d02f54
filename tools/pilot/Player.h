#pragma once

#include "engine/core/Callback.h"

namespace pilot {

/// Plays the running game with the simulated mind: keeps the value in the frame for a part of the time, and lets it
/// sink below for the rest.
class Player : public engine::Tracked {
public:
    explicit Player(double skill); ///< the part, 0..1

private:
    void Play(float seconds);

    double skill;
    double time = 0; ///< of what counted
};

} // namespace pilot
