#pragma once

struct SDL_Window;

namespace engine {

/// When somebody logs out, the desk may go before its windows are closed, which would end the application at once. This
/// makes it end as when the window is closed.
void OutliveDesk(SDL_Window* window);
bool IsDeskGone(SDL_Window* window); ///< then nothing may be shown there, or taken away

} // namespace engine
