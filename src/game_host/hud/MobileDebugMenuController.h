#pragma once

#include "engine/scene/Ref.h"
#include "game_host/hud/IDebugRows.h"

namespace game_host {

/// Fills the debug menu. Rows for the device, the target frame and the clock are the same in all games. A game can add
/// rows of its own.
class MobileDebugMenuController : public DebugMenuControllerBase {
protected:
    void OnInit() override;
    void OnUpdateData() override;

private:
    engine::Ref<IDebugRows> gameRows; ///< null if the game has no rows of its own
};

} // namespace game_host
