#pragma once

struct SDL_Rect;
struct SDL_Window;

namespace engine {

/// Asks the desktop to put the window there. It may refuse: one that is tiled, or fills the desk, stays as it is.
void AskForPlace(SDL_Window* window, const SDL_Rect& place);

} // namespace engine
