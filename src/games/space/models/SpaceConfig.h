#pragma once

#include "game_host/core/ApplicationManager.h"

namespace games::space {

/// Returns the game's current settings.
inline const game_host::SpaceshipConfigData& SpaceConfig() {
    return game_host::ApplicationManager::Instance().Configs().Config()->Game.Spaceships;
}

} // namespace games::space
