#include "engine/display/DisplayServer.h"

#include "engine/core/Files.h"

#include <poll.h>
#include <SDL2/SDL.h>
#include <SDL2/SDL_syswm.h>
#include <X11/extensions/scrnsaver.h>
#include <X11/extensions/Xrandr.h>
#include <X11/Xutil.h>

#include <algorithm>
#include <optional>
#include <span>

namespace engine {

std::optional<X11Window> GetX11Window(SDL_Window* window) {
    SDL_SysWMinfo desk;
    SDL_VERSION(&desk.version);
    const bool isX11 = SDL_GetWindowWMInfo(window, &desk) && desk.subsystem == SDL_SYSWM_X11;
    return isX11 ? std::optional(X11Window{desk.info.x11.display, desk.info.x11.window}) : std::nullopt;
}

std::vector<PixelArea> GetMonitors(SDL_Window* window) {
    std::vector<PixelArea> areas;
    const auto add = [&](glm::ivec2 corner, glm::ivec2 size) { areas.push_back({corner, corner + size}); };
    const auto x11 = GetX11Window(window);
    int major = 0, minor = 0, count = 0;
    if (x11 && XRRQueryVersion(x11->display, &major, &minor) && std::pair(major, minor) >= std::pair(1, 5)) {
        // Ask the X server, because SDL doesn't notice that a monitor was moved or has changed its resolution.
        auto* monitors = XRRGetMonitors(x11->display, DefaultRootWindow(x11->display), True, &count);
        for (const auto& monitor : std::span(monitors, size_t(std::max(count, 0))))
            add({monitor.x, monitor.y}, {monitor.width, monitor.height});
        XRRFreeMonitors(monitors);
        return areas;
    }
    for (int screen = 0; screen < SDL_GetNumVideoDisplays(); ++screen) {
        SDL_Rect area{};
        SDL_GetDisplayBounds(screen, &area);
        add({area.x, area.y}, {area.w, area.h});
    }
    return areas;
}

PixelArea GetWindowArea(SDL_Window* window) {
    glm::ivec2 corner, size;
    SDL_GetWindowPosition(window, &corner.x, &corner.y);
    SDL_GetWindowSize(window, &size.x, &size.y);
    return {corner, corner + size};
}

bool TrySetWindowArea(SDL_Window* window, const PixelArea& area, bool isContentPosition) {
    const glm::ivec2 corner = area.min, wished = area.Size();
    if (const auto x11 = GetX11Window(window)) {
        // Newer versions of SDL 2 use SDL 3, which shows a new window at the position that was set with this function.
        if (!(SDL_GetWindowFlags(window) & SDL_WINDOW_SHOWN))
            SDL_SetWindowPosition(window, corner.x, corner.y);
        // The gravity determines whether the position is that of the content or of the window manager's frame.
        XSizeHints hints{};
        long supplied = 0;
        XGetWMNormalHints(x11->display, x11->window, &hints, &supplied);
        hints.flags |= PWinGravity;
        hints.win_gravity = isContentPosition ? StaticGravity : NorthWestGravity;
        XSetWMNormalHints(x11->display, x11->window, &hints);
        // Calls Xlib directly. SDL would assume that the desktop granted the size even if it refused, and would then
        // draw and report clicks at the wrong positions.
        XMoveResizeWindow(x11->display, x11->window, corner.x, corner.y, unsigned(wished.x), unsigned(wished.y));
        return true;
    }
    glm::ivec2 size, drawn, drawnNow;
    SDL_GetWindowSize(window, &size.x, &size.y);
    SDL_GL_GetDrawableSize(window, &drawn.x, &drawn.y);
    SDL_SetWindowSize(window, wished.x, wished.y);
    SDL_GL_GetDrawableSize(window, &drawnNow.x, &drawnNow.y);
    // If the drawable size hasn't changed, the desktop has refused the new size, because the window is tiled. SDL
    // doesn't notice this, so set the old size again.
    if (drawnNow == drawn) {
        SDL_SetWindowSize(window, size.x, size.y);
        return false;
    }
    return true;
}

void SetBackgroundBlack(SDL_Window* window, bool on) {
    const auto x11 = GetX11Window(window);
    XWindowAttributes look;
    if (x11 && !on)
        XSetWindowBackgroundPixmap(x11->display, x11->window, None);
    else if (x11 && XGetWindowAttributes(x11->display, x11->window, &look))
        XSetWindowBackground(x11->display, x11->window, look.depth == 32 ? 0xff000000 : 0); // 32-bit 0 is transparent
}

void QuitOnDisplayServerExit(SDL_Window* window) {
    const auto x11 = GetX11Window(window);
    if (!x11)
        return; // on Wayland, SDL itself sends SDL_QUIT when the display server exits
    XSetIOErrorHandler([](auto*) { return 0; }); // the default handler ends the process
    const auto close = [](auto*, void*) { // Xlib calls this when it finds that the connection is lost
        SDL_Event event{};
        event.type = SDL_QUIT;
        SDL_PushEvent(&event);
    };
    XSetIOErrorExitHandler(x11->display, close, nullptr);
}

bool IsDisplayServerAvailable(SDL_Window* window) {
    const auto x11 = GetX11Window(window);
    pollfd server{x11 ? ConnectionNumber(x11->display) : -1, POLLRDHUP, 0};
    const bool hasServerEnded = poll(&server, 1, 0) > 0;
    return !hasServerEnded && SDL_GetNumVideoDisplays() > 0;
}

void EnableScreenSaver(SDL_Window* window) {
    SDL_EnableScreenSaver();
    const auto x11 = GetX11Window(window);
    int major = 0, minor = 0;
    if (x11 && XScreenSaverQueryVersion(x11->display, &major, &minor) && std::pair(major, minor) >= std::pair(1, 1))
        XScreenSaverSuspend(x11->display, False);
}

bool HasDesktop() {
    return GetEnvironment("DISPLAY") || GetEnvironment("WAYLAND_DISPLAY");
}

} // namespace engine
