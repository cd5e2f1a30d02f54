#pragma once

#include "game_host/hud/DebugMenuView.h"

namespace game_host {

/// Lets a game show its own values in the debug menu. Rows 3 to 7 are free; row 0 is the first one. The game can
/// also replace the values in the other rows. Implement this interface in a component of the game's scene.
class IDebugRows {
public:
    virtual ~IDebugRows() = default;
    virtual void SetLabels(DebugMenuView& table) const = 0;
    virtual void SetValues(DebugMenuView& table) const = 0;
};

} // namespace game_host
