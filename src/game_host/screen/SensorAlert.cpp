#include "game_host/screen/SensorAlert.h"

#include "engine/sound/AudioSource.h"

namespace game_host {

/// Waits first, because most problems are short. After the last sound, nobody seems to be there.
void SensorAlert::OnGameTick(float seconds) {
    constexpr float interval = 15;
    constexpr int most = 3;
    const int before = int(stopped / interval);
    stopped = Device().IsSensorFine() ? 0 : stopped + seconds;
    if (int(stopped / interval) > before && before < most)
        Get<engine::AudioSource>()->Play();
}

} // namespace game_host
