#pragma once

#include <glm/glm.hpp>

struct SDL_Rect;
struct SDL_Window;

namespace engine {

/// Returns the default position and size of the window. It is centred on the monitor and as large as the simulated
/// phone's screen, or smaller if the monitor is too small.
SDL_Rect DefaultWindowArea(int screen, glm::vec2 phone);
/// Asks the desktop to move and resize the window. Returns false if the desktop refuses, for example because the window
/// is tiled or maximised. On X11, always returns true, because the result isn't known yet.
bool RequestWindowArea(SDL_Window* window, const SDL_Rect& place);

/// Returns the size of the rectangle that encloses all monitors.
glm::ivec2 DesktopSize();
/// Returns true if the window isn't larger than its monitor. If `wholly` is true, the window must also be completely
/// inside the monitor. Otherwise, it may be partly outside, because the user may have moved it there.
bool FitsDesktop(SDL_Window* window, bool wholly);

/// Makes the application close normally when the X server exits, for example at logout. By default, Xlib ends the
/// process at once.
void SurviveDisplayServerExit(SDL_Window* window);
/// Returns false if no monitor is connected or the X server has exited. SDL would then crash or hang when the window is
/// drawn, resized, raised or closed. Many monitors count as disconnected while they are switched off.
bool CanBeShown(SDL_Window* window);

/// Returns true if an X11 or Wayland desktop is available to this process.
bool HasDesktop();
/// Returns true if SDL has just failed to start because no monitor is connected.
bool IsMonitorMissing();
/// Waits until a monitor is connected. Throws std::runtime_error if the display server exits first.
void WaitForMonitor();

} // namespace engine
