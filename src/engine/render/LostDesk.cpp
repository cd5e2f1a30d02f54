#include "engine/render/LostDesk.h"

#include <poll.h>
#include <SDL2/SDL.h>
#include <SDL2/SDL_syswm.h>

namespace engine {

/// None where it isn't X11: others tell their end by themselves.
static Display* DeskOf(SDL_Window* window) {
    SDL_SysWMinfo desk;
    SDL_VERSION(&desk.version);
    return SDL_GetWindowWMInfo(window, &desk) && desk.subsystem == SDL_SYSWM_X11 ? desk.info.x11.display : nullptr;
}

void OutliveDesk(SDL_Window* window) {
    Display* desk = DeskOf(window);
    if (!desk)
        return;
    XSetIOErrorHandler([](Display*) { return 0; }); // the usual one ends the application
    const auto close = [](Display*, void*) { // comes from inside every call that needs the desk
        SDL_Event event{};
        event.type = SDL_QUIT;
        SDL_PushEvent(&event);
    };
    XSetIOErrorExitHandler(desk, close, nullptr);
}

bool IsDeskGone(SDL_Window* window) {
    Display* desk = DeskOf(window);
    pollfd connection{desk ? ConnectionNumber(desk) : -1, POLLRDHUP, 0};
    return poll(&connection, 1, 0) > 0;
}

} // namespace engine
