#pragma once

#include "game_host/hud/DebugMenuView.h"

namespace game_host {

/// Lets a game add rows 3 to 6 to the table for developers, and replace the target frame in rows 1 and 2. Implement it
/// in a component of the game's scene.
class IDebugRows {
public:
    virtual ~IDebugRows() = default;
    virtual void Label(DebugMenuView& table) const = 0;
    virtual void Fill(DebugMenuView& table) const = 0;
};

} // namespace game_host
