#pragma once

#include "game_host/screen/GameEntryPoint.h"
#include "games/columns/ColumnFrameGameHUD.h"
#include "games/columns/PlayerController.h"

namespace games::columns {

/// Shows each device's value and target frame while the devices are ready. Requires a game whose HUD is a
/// ColumnFrameGameHUD.
class PlayersManager : public game_host::GameController {
public:
    void OnFrame(float) override;

protected:
    void Init() override;
    void DeInit() override {}

private:
    std::vector<PlayerController> players; ///< one controller per device

    BOOST_DESCRIBE_CLASS(PlayersManager, (EntryGameControllerBase), (), (), ())
};

} // namespace games::columns
