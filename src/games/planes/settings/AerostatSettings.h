#pragma once

#include "game_host/core/PlayerModel.h"
#include "game_host/settings/AerostatConfigData.h"

namespace games::planes {

/// The aerostat's settings, as they are now.
const game_host::AerostatConfigData& AerostatConfig();
/// Where the player's height lies to those of the level that it has reached: -1 below, 0 within, 1 above.
int SideOfLevel(const game_host::PlayerModel& player);

} // namespace games::planes
