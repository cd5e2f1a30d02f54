#pragma once

#include "game_host/core/ApplicationManager.h"

namespace games::space {

/// Returns the current settings of the spaceship game.
inline const game_host::SpaceshipConfigData& SpaceConfig() {
    return game_host::ApplicationManager::Instance().Configs().Config()->Game.Spaceships;
}

} // namespace games::space
