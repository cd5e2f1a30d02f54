#pragma once

#include "engine/core/Callback.h"

namespace pilot {

/// Plays the running game by changing how relaxed the simulated user is. The player's value alternates between the
/// target frame and a level below it.
class Player : public engine::Tracked {
public:
    /// `skill` is the fraction of the time that the player's value spends in the target frame, 0..1.
    explicit Player(double skill);

private:
    void Play(float seconds);

    double skill;
    double time = 0; ///< seconds played so far
};

} // namespace pilot
