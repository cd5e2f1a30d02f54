#pragma once

#include "game_host/core/GameComponent.h"

namespace game_host {

/// Plays the sound on its object while a problem of the sensor stops the game or the calibration. Without this, players
/// with closed eyes would take the fading music for a lack of success.
///
/// The game's screen disables it while the game waits for the user.
class SensorAlert : public GameComponent {
public:
    void OnGameTick(float seconds) override;
    void OnDisabled() override { stopped = 0; }

private:
    float stopped = 0; ///< seconds since the sensor stopped the game

    BOOST_DESCRIBE_CLASS(SensorAlert, (GameComponent), (), (), ())
};

} // namespace game_host
