#include "game_host/screen/SensorAlert.h"

#include "engine/sound/AudioSource.h"

namespace game_host {

/// Plays the sound 15, 30 and 45 seconds after a sensor problem began. Most problems end before the first sound. After
/// the third sound, the user has probably left, so the alert stops.
void SensorAlert::OnGameTick(float seconds) {
    constexpr float interval = 15;
    constexpr int most = 3;
    const int before = int(stopped / interval);
    stopped = Device().IsSensorFine() ? 0 : stopped + seconds;
    if (int(stopped / interval) > before && before < most)
        Get<engine::AudioSource>()->Play();
}

} // namespace game_host
