#pragma once

#include <glm/glm.hpp>

struct SDL_Rect;
struct SDL_Window;

namespace engine {

/// In the middle of that screen, as large as the phone, or as there is room for.
SDL_Rect UsualPlace(int screen, glm::vec2 phone);
/// Asks the desktop to put the window there. It may refuse: one that is tiled, or fills the desk, stays as it is.
/// False when that is known at once.
bool AskForPlace(SDL_Window* window, const SDL_Rect& place);

/// Over all screens, from end to end.
glm::ivec2 DeskSize();
/// It isn't larger than its screen; with `wholly`, no part of it lies beyond the edge either, where people may push it.
bool FitsDesk(SDL_Window* window, bool wholly);

/// When somebody logs out, the desk may go before its windows are closed, which would end the application at once. This
/// makes it end as when the window is closed.
void OutliveDesk(SDL_Window* window);
/// True also while it has no screen: many monitors count as unplugged when they are switched off. To draw, resize or
/// close the window would then crash the window library, or keep it waiting for half a minute.
bool IsDeskGone(SDL_Window* window);

} // namespace engine
