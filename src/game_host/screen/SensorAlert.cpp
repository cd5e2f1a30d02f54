#include "game_host/screen/SensorAlert.h"

#include "engine/sound/AudioSource.h"

namespace game_host {

/// Plays the sound 15, 30 and 45 seconds after a sensor problem began. Most problems end before the first sound. After
/// the third sound, the user has probably left, so the alert stops.
void SensorAlert::OnGameTick(float seconds) {
    constexpr float interval = 15;
    constexpr int maxAlerts = 3;
    const int before = int(problemDuration / interval);
    problemDuration = Device().IsSensorFine() ? 0 : problemDuration + seconds;
    if (int(problemDuration / interval) > before && before < maxAlerts)
        Get<engine::AudioSource>()->Play();
}

} // namespace game_host
