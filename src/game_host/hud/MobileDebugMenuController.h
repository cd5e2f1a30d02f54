#pragma once

#include "engine/scene/Ref.h"
#include "game_host/hud/IDebugRows.h"

namespace game_host {

/// The developers' table of every game: device, frame and clock, and what the game adds.
class MobileDebugMenuController : public DebugMenuControllerBase {
protected:
    void OnInit() override;
    void OnUpdateData() override;

private:
    engine::Ref<IDebugRows> gameRows; ///< none in most games
};

} // namespace game_host
