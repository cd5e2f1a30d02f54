#pragma once

#include "game_host/api/IGameDevice.h"
#include "games/columns/PlayerView.h"

namespace games::columns {

/// Shows the values of one device in the player's panel.
class PlayerController {
public:
    void Init(PlayerView& panel, game_host::IGameDevice& source); ///< shows example values until the first UpdateData()
    void UpdateData();

private:
    engine::Ref<PlayerView> view;
    game_host::IGameDevice* device = nullptr;
};

} // namespace games::columns
