#include "engine/render/WindowPlace.h"

#include <poll.h>
#include <SDL2/SDL.h>
#include <SDL2/SDL_syswm.h>

#include <algorithm>
#include <optional>

namespace engine {

/// What a screen has for windows, without the desktop's bars.
static SDL_Rect RoomOn(int screen) {
    SDL_Rect room{};
    SDL_GetDisplayUsableBounds(screen, &room);
    // One that was switched off still counts as a screen.
    for (int other = 0; SDL_RectEmpty(&room) && other < SDL_GetNumVideoDisplays(); ++other)
        SDL_GetDisplayUsableBounds(other, &room);
    if (SDL_RectEmpty(&room)) // for a moment, a window manager may only tell of a screen that is gone
        SDL_GetDisplayBounds(0, &room);
    return room;
}

SDL_Rect UsualPlace(int screen, glm::vec2 phone) {
    const SDL_Rect desk = RoomOn(screen);
    const glm::vec2 room = glm::vec2(desk.w, desk.h) * 0.9f;
    const glm::ivec2 size = glm::round(phone * std::min({1.f, room.x / phone.x, room.y / phone.y}));
    return {desk.x + (desk.w - size.x) / 2, desk.y + (desk.h - size.y) / 2, size.x, size.y};
}

/// The desk and the window as X11 knows them; none on other desks.
static auto X11Of(SDL_Window* window) {
    SDL_SysWMinfo desk;
    SDL_VERSION(&desk.version);
    const bool isX11 = SDL_GetWindowWMInfo(window, &desk) && desk.subsystem == SDL_SYSWM_X11;
    return isX11 ? std::optional(desk.info.x11) : std::nullopt;
}

bool AskForPlace(SDL_Window* window, const SDL_Rect& place) {
    if (const auto x11 = X11Of(window)) {
        // Asked through the window library, a size that is refused would count as given: pictures and clicks go astray.
        XMoveResizeWindow(x11->display, x11->window, place.x, place.y, unsigned(place.w), unsigned(place.h));
        return true;
    }
    glm::ivec2 size, drawn, drawnNow;
    SDL_GetWindowSize(window, &size.x, &size.y);
    SDL_GL_GetDrawableSize(window, &drawn.x, &drawn.y);
    SDL_SetWindowSize(window, place.w, place.h);
    SDL_GL_GetDrawableSize(window, &drawnNow.x, &drawnNow.y);
    if (drawnNow == drawn) { // it is tiled, and here too the library would count the new size as given
        SDL_SetWindowSize(window, size.x, size.y);
        return false;
    }
    SDL_SetWindowPosition(window, place.x, place.y);
    return true;
}

glm::ivec2 DeskSize() {
    SDL_Rect desk{}, room{};
    for (int screen = 0; screen < SDL_GetNumVideoDisplays(); ++screen)
        if (SDL_GetDisplayUsableBounds(screen, &room) == 0)
            SDL_UnionRect(&desk, &room, &desk);
    return {desk.w, desk.h};
}

bool FitsDesk(SDL_Window* window, bool wholly) {
    const int screen = SDL_GetWindowDisplayIndex(window);
    const SDL_Rect room = RoomOn(screen);
    SDL_Rect place, seen, all;
    SDL_GetWindowPosition(window, &place.x, &place.y);
    SDL_GetWindowSize(window, &place.w, &place.h);
    if (SDL_GetDisplayBounds(screen, &all) == 0 && SDL_RectEquals(&place, &all))
        return true; // in full screen it covers the bars
    if (!wholly)
        return place.w <= room.w && place.h <= room.h;
    SDL_IntersectRect(&room, &place, &seen);
    return SDL_RectEquals(&seen, &place);
}

void OutliveDesk(SDL_Window* window) {
    const auto x11 = X11Of(window);
    if (!x11)
        return; // others tell their end by themselves
    XSetIOErrorHandler([](auto*) { return 0; }); // the usual one ends the application
    const auto close = [](auto*, void*) { // comes from inside every call that needs the desk
        SDL_Event event{};
        event.type = SDL_QUIT;
        SDL_PushEvent(&event);
    };
    XSetIOErrorExitHandler(x11->display, close, nullptr);
}

bool IsDeskGone(SDL_Window* window) {
    const auto x11 = X11Of(window);
    pollfd connection{x11 ? ConnectionNumber(x11->display) : -1, POLLRDHUP, 0};
    return poll(&connection, 1, 0) > 0 || SDL_GetNumVideoDisplays() == 0;
}

} // namespace engine
