#include "games/defense/day/TimeController.h"

#include "engine/core/Clock.h"

namespace games::defense {

void TimeController::OnGameEntered() {
    const auto today = engine::DateTime::FromUnixMs(engine::Clock::Get().UnixMilliseconds()).ToLocal().Date();
    currenTime = today.AddHours(startHour);
}

} // namespace games::defense
