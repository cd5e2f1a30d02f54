#pragma once

#include "engine/scene/Ref.h"
#include "game_host/hud/IDebugRows.h"

namespace game_host {

/// Fills the debug menu with the player's value, the range that it must reach, the game time and the calibration state.
/// Games can add rows of their own.
class MobileDebugMenuController : public DebugMenuControllerBase {
protected:
    void OnInit() override;
    void OnUpdateData() override;

private:
    engine::Ref<IDebugRows> gameRows; ///< null if the game has no rows of its own
};

} // namespace game_host
