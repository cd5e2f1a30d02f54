#pragma once

#include "engine/core/Callback.h"

namespace pilot {

/// Plays the running game by changing how relaxed the simulated user is. The player's value, which is calculated from
/// the simulated sensor's signal, alternates between the range that it must reach and a level below this range.
class Player : public engine::LifetimeTracked {
public:
    /// `skill` is the fraction of the time (0 to 1) that the player's value spends in the range that it must reach.
    explicit Player(double skill);

private:
    void Play(float seconds);

    double skill;
    double time = 0; ///< seconds played so far
};

} // namespace pilot
