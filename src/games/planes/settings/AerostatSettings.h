#pragma once

#include "game_host/core/PlayerModel.h"
#include "game_host/settings/AerostatConfigData.h"

namespace games::planes {

/// Returns the balloon game's current settings.
const game_host::AerostatConfigData& AerostatConfig();
/// Returns -1 if the balloon is below the altitude range of its upgrade level, 0 if it is inside, and 1 if it is above.
int CompareAltitudeWithLevelRange(const game_host::PlayerModel& player);

} // namespace games::planes
