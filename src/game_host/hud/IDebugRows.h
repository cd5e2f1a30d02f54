#pragma once

#include "game_host/hud/DebugMenuView.h"

namespace game_host {

/// Lets a game show its own values in rows 3 to 6 of the debug menu. Rows 1 and 2 show the limits of the target frame
/// by default, but the game can replace these values too. Implement this interface in a component of the game's scene.
class IDebugRows {
public:
    virtual ~IDebugRows() = default;
    virtual void Label(DebugMenuView& table) const = 0;
    virtual void Fill(DebugMenuView& table) const = 0;
};

} // namespace game_host
