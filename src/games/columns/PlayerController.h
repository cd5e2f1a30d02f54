#pragma once

#include "game_host/api/IGameDevice.h"
#include "games/columns/PlayerView.h"

namespace games::columns {

/// Shows the player's value and the target frame in a panel. Both are read from one device.
class PlayerController {
public:
    void Init(PlayerView& panel, game_host::IGameDevice& source); ///< shows example values until the first UpdateData()
    void UpdateData();

private:
    engine::Ref<PlayerView> view;
    game_host::IGameDevice* device = nullptr;
};

} // namespace games::columns
