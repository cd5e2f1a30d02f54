#pragma once

#include "engine/render/PixelArea.h"

#include <optional>
#include <vector>

struct SDL_Window;
struct _XDisplay;

/// Requests to the display server, which is an X server or a Wayland compositor. SDL has no functions for them, or its
/// functions return outdated results.
namespace engine {

struct X11Window {
    _XDisplay* display = nullptr;
    unsigned long window = 0;
};
/// Returns nullopt if the desktop doesn't use X11.
std::optional<X11Window> GetX11Window(SDL_Window* window);

// All areas are in pixels from the desktop's top left corner.

/// Returns the areas of all monitors that are on. The primary monitor is the first. If the window isn't open yet,
/// `window` is null. On X11, the result is then a single area that contains all monitors.
std::vector<PixelArea> GetMonitors(SDL_Window* window);

/// Returns the position and size of the window, without its title bar. On Wayland, the position is always the corner of
/// its monitor, because the desktop doesn't reveal more.
PixelArea GetWindowArea(SDL_Window* window);
/// Asks the desktop to move and resize the window. Returns false if the desktop refuses, for example because the window
/// is tiled or maximised. On X11, always returns true, because the result isn't known yet. The window manager puts the
/// frame that it adds to the window at this position or, if `isContentPosition` is true, the content.
bool TrySetWindowArea(SDL_Window* window, const PixelArea& area, bool isContentPosition = false);
/// Sets whether the X server makes the window black when it is resized or uncovered, until the next frame is shown. By
/// default, the window keeps what was on the screen there. Has no effect on Wayland.
void SetBackgroundBlack(SDL_Window* window, bool on);

/// Makes the application close normally when the X server exits, for example at logout. By default, Xlib ends the
/// process at once.
void QuitOnDisplayServerExit(SDL_Window* window);
/// Returns false if the X server has exited or, on Wayland, no monitor is connected. SDL would then crash or hang when
/// the window is drawn, resized, raised or closed. Many monitors count as disconnected while they are switched off.
bool IsDisplayServerAvailable(SDL_Window* window);

/// Undoes SDL_DisableScreenSaver(). SDL_EnableScreenSaver() alone isn't enough: on desktops without a D-Bus service for
/// screen savers, such as Openbox and i3, SDL suspends the X server's screen saver, but never resumes it.
void EnableScreenSaver(SDL_Window* window);

/// Returns true if an X11 or Wayland desktop is available to this process.
bool HasDesktop();

} // namespace engine
