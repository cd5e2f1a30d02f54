#pragma once

#include "game_host/hud/DebugMenuView.h"

namespace game_host {

/// What a game adds to the developers' table: rows 3 to 6, and the frame as it sees it. A component of its scene.
class IDebugRows {
public:
    virtual ~IDebugRows() = default;
    virtual void Label(DebugMenuView& table) const = 0;
    virtual void Fill(DebugMenuView& table) const = 0;
};

} // namespace game_host
