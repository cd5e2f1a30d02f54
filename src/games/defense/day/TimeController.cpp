#include "games/defense/day/TimeController.h"

namespace games::defense {

void TimeController::OnGameEntered() {
    currenTime = engine::DateTime::LocalNow().Date().AddHours(startHour);
}

} // namespace games::defense
