#include "game_host/screen/SensorAlert.h"

#include "engine/sound/AudioSource.h"

namespace game_host {

/// Plays the sound 15, 30 and 45 seconds after a sensor problem began. Most problems end before the first sound. After
/// the third sound, the user has probably left or fallen asleep, so the alert stops.
void SensorAlert::OnGameTick(float seconds) {
    constexpr float interval = 15, maxDuration = 5 * 60;
    constexpr int maxAlerts = 3;
    const int before = int(problemDuration / interval);
    problemDuration = Device().IsSensorFine() ? 0 : problemDuration + seconds;
    if (int(problemDuration / interval) > before && before < maxAlerts)
        Get<engine::AudioSource>()->Play();
    // Game time doesn't pass during a sensor problem, so the game would never reach its time limit.
    if (problemDuration > maxDuration && Status().GameTimeoutMin() > 0 && Status().CurrentGameTime() > 0) {
        problemDuration = 0;
        Status().OnGameEndTimeOut();
    }
}

} // namespace game_host
