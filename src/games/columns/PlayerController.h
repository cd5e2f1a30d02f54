#pragma once

#include "game_host/api/IGameDevice.h"
#include "games/columns/PlayerView.h"

namespace games::columns {

/// Shows one device's data in a panel: the player's value, and the range that it must reach.
class PlayerController {
public:
    void Init(PlayerView& panel, game_host::IGameDevice& source); ///< shows example values until UpdateData() is called
    void UpdateData();

private:
    engine::Ref<PlayerView> view;
    game_host::IGameDevice* device = nullptr;
};

} // namespace games::columns
