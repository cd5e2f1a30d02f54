#include "game_host/screen/SensorAlert.h"

#include "engine/sound/AudioSource.h"

namespace game_host {

/// Plays the sound 15, 30 and 45 seconds after a sensor problem began. Most problems end before the first sound. After
/// the third sound, the user has probably left or fallen asleep, so the alert stops.
void SensorAlert::OnGameTick(float seconds) {
    constexpr float interval = 15;
    constexpr int maxAlerts = 3;
    const int before = int(problemDuration / interval);
    problemDuration = Device().IsSensorFine() ? 0 : problemDuration + seconds;
    if (int(problemDuration / interval) > before && before < maxAlerts)
        Get<engine::AudioSource>()->Play();
    if (problemDuration > 0 && Status().CurrentGameTime() > 0)
        lostTime += seconds;
    if (HasPlayerMissedTheEnd())
        Status().OnGameEndTimeOut();
}

/// Returns true if the game's time limit has passed on the clock while the player was away or asleep. Game time doesn't
/// pass during a sensor problem, so the game would never reach its limit. Adds up all problems, because contact may
/// return for a moment when a sleeping player moves.
bool SensorAlert::HasPlayerMissedTheEnd() const {
    constexpr float minLostTime = 5 * 60;
    constexpr float minProblemDuration = 60; // before that, the player may be adjusting the sensor
    const double limit = Status().GameTimeoutMin() * 60;
    return limit > 0 && Status().CurrentGameTime() + lostTime > limit && lostTime > minLostTime &&
           problemDuration > minProblemDuration;
}

} // namespace game_host
