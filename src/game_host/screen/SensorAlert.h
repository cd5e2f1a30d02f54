#pragma once

#include "game_host/core/GameComponent.h"

namespace game_host {

/// Plays the sound on its object if a sensor problem persists, because players with closed eyes don't see the warning
/// on the screen. After five minutes, ends the game as if its time limit were reached, if it has one. The component is
/// disabled while the game waits for the user, for example while a dialog is open.
class SensorAlert : public GameComponent {
public:
    void OnGameTick(float seconds) override;
    void OnDisabled() override { problemDuration = 0; }

private:
    float problemDuration = 0; ///< seconds; 0 if the sensor has no problem

    BOOST_DESCRIBE_CLASS(SensorAlert, (GameComponent), (), (), ())
};

} // namespace game_host
