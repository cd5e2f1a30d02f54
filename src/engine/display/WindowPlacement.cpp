#include "engine/display/WindowPlacement.h"

#include "engine/display/DisplayServer.h"

#include <glm/common.hpp>
#include <glm/vector_relational.hpp>
#include <SDL2/SDL.h>

#include <algorithm>
#include <utility>

namespace engine {

static constexpr uint64_t pollInterval = 500; ///< milliseconds between checks of the monitors

/// Returns the monitor that shows the largest part of the window, or the primary monitor if the window is outside all
/// monitors. Requires at least one monitor.
static PixelArea MonitorOf(const PixelArea& window, const std::vector<PixelArea>& monitors) {
    return *std::ranges::max_element(monitors, {}, [&](auto& monitor) { return monitor.Intersection(window).Count(); });
}

static bool IsWide(glm::ivec2 size) {
    return size.x > size.y;
}

/// Returns true if the window is maximised or in full screen.
static bool IsMaximised(SDL_Window* window) {
    return SDL_GetWindowFlags(window) & (SDL_WINDOW_MAXIMIZED | SDL_WINDOW_FULLSCREEN);
}

PixelArea WindowPlacement::DefaultArea(const PixelArea& monitor, glm::vec2 phoneSize) {
    // Fraction of the monitor that the window may fill. The title bar and the desktop's panels need the rest.
    constexpr float maxFraction = 0.85f;
    const glm::vec2 available = glm::vec2(monitor.Size()) * maxFraction;
    const glm::ivec2 size =
        glm::round(phoneSize * std::min({1.f, available.x / phoneSize.x, available.y / phoneSize.y}));
    // Leave less space above the window than below it, because the window manager moves it down by its title bar.
    const glm::ivec2 corner = monitor.min + (monitor.Size() - size) / glm::ivec2(2, 3);
    return {corner, corner + size};
}

WindowPlacement::WindowPlacement(SDL_Window* window, glm::ivec2 phoneSize)
    : window(window), phoneSize(phoneSize), monitors(GetMonitors(window)) {
    Resize();
    lastArea.max = requestedSize;
}

void WindowPlacement::SetPhoneSize(glm::ivec2 pixels) {
    phoneSize = pixels;
    Resize();
}

void WindowPlacement::Resize() {
    requestedSize = phoneSize;
    if (monitors.empty() || !IsDisplayServerAvailable(window))
        return; // Refit() will resize the window when a monitor is on
    // At the start, the window appears on the primary monitor.
    const bool isShown = SDL_GetWindowFlags(window) & SDL_WINDOW_SHOWN;
    const PixelArea monitor = isShown ? MonitorOf(GetWindowArea(window), monitors) : monitors.front();
    const PixelArea& userArea = userAreas[IsWide(phoneSize)];
    const bool canReturn = !userArea.IsEmpty() && monitor.Contains((userArea.min + userArea.max) / 2);
    const PixelArea area = canReturn ? userArea : DefaultArea(monitor, phoneSize);
    requestedSize = area.Size();
    if (IsMaximised(window))
        return; // keep the size that the user chose
    if (isShown) {
        // The screen is black when the phone rotates for a game. Until the next frame is drawn, the new part of the
        // window would otherwise flash in the colour of the desktop or of the window's frame.
        SetBackgroundBlack(window, true);
        nextMonitorCheck = SDL_GetTicks64() + pollInterval; // Refit() then turns it off
    }
    if (!TrySetWindowArea(window, area, canReturn))
        requestedSize = {0, 0};
}

void WindowPlacement::OnWindowChanged() {
    if (requestedSize.x == 0 || monitors.empty() || areMonitorsChanging)
        return; // Refit() will resize the window later if necessary
    glm::ivec2 size;
    SDL_GetWindowSize(window, &size.x, &size.y);
    if (IsWide(size) != IsWide(phoneSize))
        Resize();
    else if (glm::all(glm::lessThanEqual(size, requestedSize + 1))) // + 1 in case the desktop rounds sizes
        requestedSize = {0, 0};
}

void WindowPlacement::Refit() {
    const uint64_t now = SDL_GetTicks64();
    if (now < nextMonitorCheck)
        return;
    nextMonitorCheck = now + pollInterval;
    const auto before =
        std::exchange(monitors, IsDisplayServerAvailable(window) ? GetMonitors(window) : std::vector<PixelArea>());
    const bool wereChanging = std::exchange(areMonitorsChanging, monitors != before);
    if (areMonitorsChanging || monitors.empty())
        return; // wait, because the window manager may move the window itself
    if (std::exchange(userMonitors, monitors) != monitors)
        userAreas = {}; // they may be outside the new monitors, or very small on them
    SetBackgroundBlack(window, false); // otherwise, light pages would flash black when other windows move past
    const PixelArea area = GetWindowArea(window), monitor = MonitorOf(area, monitors);
    const PixelArea previous = std::exchange(lastArea, area);
    const bool wasResized = previous.Size() != area.Size();
    // The window is too large after the user has moved it to a smaller monitor.
    const bool isTooLarge = glm::any(glm::greaterThan(area.Size(), monitor.Size()));
    // If a monitor is unplugged while the window is maximised, in full screen or tiled, Openbox, Xfwm and Mutter later
    // restore the window where the monitor was. Check this only if the size has changed, because dwm and FVWM move
    // windows outside all monitors to hide them while the user looks at another workspace.
    const glm::ivec2 middle = (area.min + area.max) / 2;
    const bool isLost = wasResized && std::ranges::none_of(monitors, [&](auto& each) { return each.Contains(middle); });
    // After all monitors were off, Compiz leaves the window very small.
    const bool isTooSmall = area.Count() < DefaultArea(monitor, phoneSize).Count() / 4;
    // The user may move a window partly outside the monitor or make it small, so only correct this if the monitors have
    // changed.
    if (isTooLarge || isLost ||
        (wereChanging && (requestedSize.x != 0 || isTooSmall || area.Intersection(monitor) != area)))
        Resize();
    // The first check after a rotation finds where the window manager has put the window. Don't store this area,
    // because Window Maker and pekwm shift the window a little, and it would move further with each game.
    else if (area != previous && !wereChanging && !IsMaximised(window) &&
             IsWide(previous.Size()) == IsWide(phoneSize) && IsWide(area.Size()) == IsWide(phoneSize))
        userAreas[IsWide(phoneSize)] = area;
}

} // namespace engine
