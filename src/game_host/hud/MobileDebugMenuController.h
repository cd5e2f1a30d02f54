#pragma once

#include "engine/scene/Ref.h"
#include "game_host/hud/IDebugRows.h"

namespace game_host {

/// Fills the rows that every game has in the table for developers: device, target frame and clock. Then lets the game
/// add its own rows.
class MobileDebugMenuController : public DebugMenuControllerBase {
protected:
    void OnInit() override;
    void OnUpdateData() override;

private:
    engine::Ref<IDebugRows> gameRows; ///< null in most games
};

} // namespace game_host
