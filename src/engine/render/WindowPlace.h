#pragma once

#include <glm/glm.hpp>

struct SDL_Rect;
struct SDL_Window;

namespace engine {

/// Returns the default position and size of the window. It is centred on the monitor and as large as the phone's
/// screen, or smaller if the monitor has no room.
SDL_Rect DefaultWindowArea(int screen, glm::vec2 phone);
/// Asks the desktop to move and resize the window. The desktop may refuse if the window is tiled or maximised. Returns
/// false if the refusal is known at once.
bool RequestWindowArea(SDL_Window* window, const SDL_Rect& place);

/// Returns the size of all monitors together.
glm::ivec2 DesktopSize();
/// Returns true if the window isn't larger than its monitor. If `wholly` is true, the window must also be completely
/// inside the monitor. Otherwise, it may be partly outside, because the user may have moved it there.
bool FitsDesktop(SDL_Window* window, bool wholly);

/// Makes the application close normally when the X server ends, for example at logout. By default, Xlib ends the
/// process at once.
void SurviveDisplayServerExit(SDL_Window* window);
/// Returns false if no monitor is connected or the X server has ended. Many monitors count as disconnected while they
/// are switched off. SDL then crashes or hangs when the window is drawn, resized, raised or closed.
bool CanBeShown(SDL_Window* window);

/// Returns whether this process belongs to a desktop.
bool HasDesktop();
/// Returns whether SDL has just failed to start because no monitor is connected.
bool IsMonitorMissing();
/// Waits until a monitor is connected. Throws std::runtime_error if the desktop ends in the meantime.
void WaitForMonitor();

} // namespace engine
