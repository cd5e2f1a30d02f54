#pragma once

#include "game_host/core/ApplicationManager.h"

namespace games::space {

/// The game's settings, as they are now.
inline const game_host::SpaceshipConfigData& SpaceConfig() {
    return game_host::ApplicationManager::Instance().Configs().Config()->Game.Spaceships;
}

} // namespace games::space
