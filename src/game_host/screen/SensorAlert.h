#pragma once

#include "game_host/core/GameComponent.h"

namespace game_host {

/// Plays the sound on its object if a sensor problem persists, because players with closed eyes don't see the warning
/// on the screen. Also ends a game whose time limit passes while the player is away or asleep. The component is
/// disabled while the game waits for the user, for example while a dialog is open.
class SensorAlert : public GameComponent {
public:
    void OnGameTick(float seconds) override;
    void OnDisabled() override { problemDuration = lostTime = 0; }

private:
    bool HasPlayerMissedTheEnd() const;

    float problemDuration = 0; ///< seconds; 0 if the sensor has no problem
    /// Total duration of all sensor problems since the game began or the component was enabled, in seconds.
    float lostTime = 0;

    BOOST_DESCRIBE_CLASS(SensorAlert, (GameComponent), (), (), ())
};

} // namespace game_host
