#pragma once

#include "game_host/core/PlayerModel.h"
#include "game_host/settings/AerostatConfigData.h"

namespace games::planes {

/// Returns the aerostat's current settings.
const game_host::AerostatConfigData& AerostatConfig();
/// Returns whether the player's height is below (-1), within (0) or above (1) the range of the current level.
int SideOfLevel(const game_host::PlayerModel& player);

} // namespace games::planes
