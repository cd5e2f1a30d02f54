#include "engine/render/WindowPlace.h"

#include <SDL2/SDL.h>
#include <SDL2/SDL_syswm.h>

namespace engine {

void AskForPlace(SDL_Window* window, const SDL_Rect& place) {
    SDL_SysWMinfo desktop;
    SDL_VERSION(&desktop.version);
    if (SDL_GetWindowWMInfo(window, &desktop) && desktop.subsystem == SDL_SYSWM_X11) {
        // Asked through the window library, a size that is refused would count as given: pictures and clicks go astray.
        const auto& x11 = desktop.info.x11;
        XMoveResizeWindow(x11.display, x11.window, place.x, place.y, unsigned(place.w), unsigned(place.h));
        return;
    }
    SDL_SetWindowSize(window, place.w, place.h);
    SDL_SetWindowPosition(window, place.x, place.y);
}

} // namespace engine
