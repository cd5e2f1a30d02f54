#pragma once

#include "game_host/screen/GameEntryPoint.h"
#include "games/columns/ColumnFrameGameHUD.h"
#include "games/columns/PlayerController.h"

namespace games::columns {

/// Shows each player's value and the range that it must reach. Updates both while all players' devices are ready.
/// Requires a game whose HUD is a ColumnFrameGameHUD.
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
