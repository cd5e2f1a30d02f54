#pragma once

#include "game_host/api/IGameDevice.h"
#include "games/columns/PlayerView.h"

namespace games::columns {

/// Brings one device's values into its panel.
class PlayerController {
public:
    void Init(PlayerView& panel, game_host::IGameDevice& source); ///< with an example, until there are values
    void UpdateData();

private:
    engine::Ref<PlayerView> view;
    game_host::IGameDevice* device = nullptr;
};

} // namespace games::columns
