#include "engine/render/WindowPlace.h"

#include "engine/core/Files.h"
#include "engine/core/Log.h"

#include <poll.h>
#include <SDL2/SDL.h>
#include <SDL2/SDL_syswm.h>

#include <algorithm>
#include <chrono>
#include <optional>
#include <stdexcept>
#include <thread>

namespace engine {

/// Returns the monitor's usable area, without the desktop's panels.
static SDL_Rect RoomOn(int screen) {
    SDL_Rect room{};
    SDL_GetDisplayUsableBounds(screen, &room);
    // A disabled monitor has an empty usable area, so use another monitor.
    for (int other = 0; SDL_RectEmpty(&room) && other < SDL_GetNumVideoDisplays(); ++other)
        SDL_GetDisplayUsableBounds(other, &room);
    // For a moment after a monitor is unplugged, the usable areas of all other monitors may be empty too, so use the
    // first monitor's whole area.
    if (SDL_RectEmpty(&room))
        SDL_GetDisplayBounds(0, &room);
    return room;
}

SDL_Rect DefaultWindowArea(int screen, glm::vec2 phone) {
    const SDL_Rect desk = RoomOn(screen);
    const glm::vec2 room = glm::vec2(desk.w, desk.h) * 0.9f;
    const glm::ivec2 size = glm::round(phone * std::min({1.f, room.x / phone.x, room.y / phone.y}));
    return {desk.x + (desk.w - size.x) / 2, desk.y + (desk.h - size.y) / 2, size.x, size.y};
}

/// Returns the X11 display and window, or nullopt if the desktop doesn't use X11.
static auto X11Of(SDL_Window* window) {
    SDL_SysWMinfo desk;
    SDL_VERSION(&desk.version);
    const bool isX11 = SDL_GetWindowWMInfo(window, &desk) && desk.subsystem == SDL_SYSWM_X11;
    return isX11 ? std::optional(desk.info.x11) : std::nullopt;
}

bool RequestWindowArea(SDL_Window* window, const SDL_Rect& place) {
    if (const auto x11 = X11Of(window)) {
        // Calls Xlib directly. SDL would assume that the desktop granted the size even if it refused, and would then
        // draw and report clicks at the wrong positions.
        XMoveResizeWindow(x11->display, x11->window, place.x, place.y, unsigned(place.w), unsigned(place.h));
        return true;
    }
    glm::ivec2 size, drawn, drawnNow;
    SDL_GetWindowSize(window, &size.x, &size.y);
    SDL_GL_GetDrawableSize(window, &drawn.x, &drawn.y);
    SDL_SetWindowSize(window, place.w, place.h);
    SDL_GL_GetDrawableSize(window, &drawnNow.x, &drawnNow.y);
    // If the drawable size hasn't changed, the desktop has refused the new size, because the window is tiled. SDL
    // doesn't notice this, so set the old size again.
    if (drawnNow == drawn) {
        SDL_SetWindowSize(window, size.x, size.y);
        return false;
    }
    SDL_SetWindowPosition(window, place.x, place.y);
    return true;
}

glm::ivec2 DesktopSize() {
    SDL_Rect desk{}, room{};
    for (int screen = 0; screen < SDL_GetNumVideoDisplays(); ++screen)
        if (SDL_GetDisplayUsableBounds(screen, &room) == 0)
            SDL_UnionRect(&desk, &room, &desk);
    return {desk.w, desk.h};
}

bool FitsDesktop(SDL_Window* window, bool wholly) {
    const int screen = SDL_GetWindowDisplayIndex(window);
    const SDL_Rect room = RoomOn(screen);
    SDL_Rect place, seen, all;
    SDL_GetWindowPosition(window, &place.x, &place.y);
    SDL_GetWindowSize(window, &place.w, &place.h);
    // A fullscreen window always fits. It may be larger than `room`, which excludes the desktop's panels.
    if (SDL_GetDisplayBounds(screen, &all) == 0 && SDL_RectEquals(&place, &all))
        return true;
    if (!wholly)
        return place.w <= room.w && place.h <= room.h;
    SDL_IntersectRect(&room, &place, &seen);
    return SDL_RectEquals(&seen, &place);
}

void SurviveDisplayServerExit(SDL_Window* window) {
    const auto x11 = X11Of(window);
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

bool CanBeShown(SDL_Window* window) {
    const auto x11 = X11Of(window);
    pollfd server{x11 ? ConnectionNumber(x11->display) : -1, POLLRDHUP, 0};
    const bool hasServerEnded = poll(&server, 1, 0) > 0;
    return !hasServerEnded && SDL_GetNumVideoDisplays() > 0;
}

bool HasDesktop() {
    return GetEnvironment("DISPLAY") || GetEnvironment("WAYLAND_DISPLAY");
}

bool IsMonitorMissing() {
    const std::string_view error = SDL_GetError();
    return error == "No available displays" || error == "The video driver did not add any displays";
}

void WaitForMonitor() {
    Log::Warning("No monitor is switched on, so the application waits for one. Ctrl+C ends it.");
    SDL_SetHint(SDL_HINT_VIDEODRIVER, "x11,wayland"); // otherwise, SDL draws offscreen if there is no display server
    SDL_SetHint(SDL_HINT_NO_SIGNAL_HANDLERS, "1"); // so that Ctrl+C ends the process at once
    do
        std::this_thread::sleep_for(std::chrono::seconds(1));
    while (SDL_InitSubSystem(SDL_INIT_VIDEO) != 0 && IsMonitorMissing());
    if (!SDL_WasInit(SDL_INIT_VIDEO))
        throw std::runtime_error("the display server ended while the application waited for a monitor");
    // A monitor was just switched on. Give the desktop time to detect the monitor's resolution, on which the window's
    // size depends.
    std::this_thread::sleep_for(std::chrono::seconds(1));
    SDL_QuitSubSystem(SDL_INIT_VIDEO);
    SDL_ResetHint(SDL_HINT_VIDEODRIVER);
    SDL_ResetHint(SDL_HINT_NO_SIGNAL_HANDLERS);
}

} // namespace engine
