#pragma once

#include "engine/render/PixelArea.h"

#include <array>
#include <cstdint>
#include <vector>

struct SDL_Window;

namespace engine {

/// Controls the size and position of the application's window. The window opens in the shape of the simulated phone's
/// screen. After that, the user decides where it is and how large. The application only moves and resizes it
/// - when the simulated phone rotates, or later if the window is maximised or tiled at that time. The window returns to
///   where the user last had it in this orientation, unless this was on another monitor;
/// - if it is larger than its monitor;
/// - if it was resized, and its middle is outside all monitors;
/// - after the monitors have changed, if any part of it is outside the monitor or it is very small.
class WindowPlacement {
public:
    /// Returns the default position and size of the window. It is slightly above the middle of the monitor, because
    /// the window manager adds a title bar, and as large as the simulated phone's screen, or smaller if the monitor is
    /// too small.
    static PixelArea DefaultArea(const PixelArea& monitor, glm::vec2 phoneSize);

    /// Moves the window to its default area on the primary monitor. `phoneSize` is the size of the simulated phone's
    /// screen in pixels.
    WindowPlacement(SDL_Window* window, glm::ivec2 phoneSize);

    void SetPhoneSize(glm::ivec2 pixels); ///< resizes the window; call it when the simulated phone rotates
    /// Resizes the window if it doesn't have the simulated phone's orientation yet, because it was maximised or tiled
    /// when the phone rotated. Call this after the window was resized.
    void OnWindowChanged();
    /// Resizes the window if it no longer fits the desktop, for example after a tablet was rotated or a monitor
    /// unplugged. Call this regularly, because Openbox, Xfwm and others don't resize windows themselves.
    void Refit();

private:
    void Resize();

    SDL_Window* window;
    glm::ivec2 phoneSize; ///< size of the simulated phone's screen in pixels
    glm::ivec2 requestedSize{0}; ///< 0 once the window has this size
    PixelArea lastArea; ///< the window's area at the last check
    /// Areas to which the window returns in portrait and in landscape. An empty area stands for the default area.
    std::array<PixelArea, 2> userAreas;
    std::vector<PixelArea> userMonitors; ///< the monitors for which `userAreas` is valid
    std::vector<PixelArea> monitors; ///< areas of all monitors at the last check; empty if none was on
    bool areMonitorsChanging = false; ///< true if the last two checks found different monitors
    uint64_t nextMonitorCheck = 0; ///< in milliseconds, by SDL_GetTicks64()
};

} // namespace engine
