#pragma once

#include "game_host/session/GameInstanceUtil.h"

namespace games::space {

/// What is played counts. Also without a game.
inline bool IsDevicesReady() {
    auto* game = game_host::GameInstanceUtil::Game();
    return !game || game->Status().IsDevicesReady();
}

} // namespace games::space
