#pragma once

#include "game_host/session/GameInstanceUtil.h"

namespace games::space {

/// Returns true if the devices are ready, or if there is no game.
inline bool IsDevicesReady() {
    auto* game = game_host::GameInstanceUtil::Game();
    return !game || game->Status().IsDevicesReady();
}

} // namespace games::space
