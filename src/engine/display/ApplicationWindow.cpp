#include "engine/display/ApplicationWindow.h"

#include "engine/core/Files.h"
#include "engine/core/Log.h"
#include "engine/display/DisplayServer.h"
#include "engine/render/Gpu.h"

#include <SDL2/SDL.h>

#include <functional>
#include <stdexcept>

namespace engine {

/// Starts SDL's video system. Uses EGL if the desktop has 8 bits per colour channel. On other desktops, uses GLX if it
/// is available, because EGL would show wrong colours there.
static bool TryInitializeSdlVideo() {
    const auto start = [](const char* egl) {
        SDL_SetHint(SDL_HINT_VIDEO_X11_FORCE_EGL, egl);
        return SDL_InitSubSystem(SDL_INIT_VIDEO) == 0;
    };
    if (!start("1"))
        return false;
    SDL_DisplayMode desk{};
    SDL_GetDesktopDisplayMode(0, &desk);
    if (SDL_PIXELLAYOUT(desk.format) == SDL_PACKEDLAYOUT_8888)
        return true;
    SDL_QuitSubSystem(SDL_INIT_VIDEO);
    if (start("0") && SDL_GL_LoadLibrary(nullptr) == 0) {
        SDL_GL_UnloadLibrary(); // SDL_CreateWindow loads it again
        return true;
    }
    SDL_QuitSubSystem(SDL_INIT_VIDEO);
    return start("1");
}

static SDL_Window* TryOpenWindow(const std::string& title, glm::ivec2 phone, void*& context) {
    if (!TryInitializeSdlVideo())
        return nullptr;
    SDL_GL_SetAttribute(SDL_GL_CONTEXT_PROFILE_MASK, SDL_GL_CONTEXT_PROFILE_ES);
    SDL_GL_SetAttribute(SDL_GL_CONTEXT_MAJOR_VERSION, 3);
    SDL_GL_SetAttribute(SDL_GL_CONTEXT_MINOR_VERSION, 1);
    // Create the window at its final size, because Wayland compositors keep the size of the first frame.
    const glm::ivec2 size = WindowPlacement::DefaultArea(GetMonitors(nullptr).front(), phone).Size();
    SDL_Window* window =
        SDL_CreateWindow(title.c_str(), SDL_WINDOWPOS_CENTERED, SDL_WINDOWPOS_CENTERED, size.x, size.y,
                         SDL_WINDOW_OPENGL | SDL_WINDOW_RESIZABLE | SDL_WINDOW_ALLOW_HIGHDPI | SDL_WINDOW_HIDDEN);
    context = window ? SDL_GL_CreateContext(window) : nullptr;
    if (context)
        return window;
    if (window)
        SDL_DestroyWindow(window);
    SDL_QuitSubSystem(SDL_INIT_VIDEO);
    return nullptr;
}

/// Opens a window. Falls back to software rendering if the GPU doesn't support OpenGL ES 3.1, which is the case for
/// laptops built before about 2013 and some virtual machines.
static SDL_Window* TryOpenWindowWithFallback(const std::string& title, glm::ivec2 phone, void*& context) {
    if (auto* window = TryOpenWindow(title, phone, context))
        return window;
    const std::string variable = "LIBGL_ALWAYS_SOFTWARE";
    const auto before = GetEnvironment(variable);
    SetEnvironment(variable, "1");
    auto* window = TryOpenWindow(title, phone, context);
    SetEnvironment(variable, before); // otherwise, a browser started by this process would also render in software
    return window;
}

/// Returns true if SDL has just failed to start because no monitor is switched on. This happens only on Wayland.
static bool IsNoMonitorError() {
    return SDL_GetError() == std::string_view("The video driver did not add any displays");
}

/// Waits until `isOn` returns true or the user ends the application.
static void WaitForMonitor(const std::function<bool()>& isOn) {
    if (isOn())
        return;
    Log::Warning("No monitor is switched on, so the application waits for one. Ctrl+C ends it.");
    SDL_InitSubSystem(SDL_INIT_EVENTS); // SDL_QuitRequested() needs it even if no window is open yet
    do
        SDL_Delay(500);
    while (!isOn() && !SDL_QuitRequested());
    SDL_QuitSubSystem(SDL_INIT_EVENTS);
}

ApplicationWindow::ApplicationWindow(const std::string& title, glm::ivec2 phoneSize) : phoneSize(phoneSize) {
    if (Gpu::IsReady())
        throw std::logic_error("a window already exists");
    Open(title);
    Gpu::SetReady(true);
    const std::string gpu = Gpu::Name();
    isRenderedInSoftware = gpu.find("llvmpipe") != std::string::npos || gpu.find("softpipe") != std::string::npos;
    isOffscreen = SDL_GetCurrentVideoDriver() == std::string_view("offscreen");
    if (!isOffscreen)
        Show();
}

ApplicationWindow::~ApplicationWindow() {
    Gpu::SetReady(false);
    if (!IsDisplayServerAvailable(window))
        return; // without a monitor or an X server, the SDL functions below would crash
    SDL_GL_DeleteContext(context);
    SDL_DestroyWindow(window);
    SDL_QuitSubSystem(SDL_INIT_VIDEO);
}

void ApplicationWindow::Open(const std::string& title) {
    // Use libdecor on Wayland. Without it, SDL would ignore the actual size of a tiled window and draw at the requested
    // size, so part of the content would be clipped.
    SDL_SetHint(SDL_HINT_VIDEO_WAYLAND_PREFER_LIBDECOR, "1");
    // On X11, let SDL assume that there is always one monitor. Otherwise, it would crash while all monitors are off.
    // GetMonitors() asks the X server instead.
    SDL_SetHint(SDL_HINT_VIDEO_X11_XRANDR, "0");
    // Leave the desktop's compositor on. By default, SDL asks KDE to switch it off while the window is open, and with
    // it the screen magnifier.
    SDL_SetHint(SDL_HINT_VIDEO_X11_NET_WM_BYPASS_COMPOSITOR, "0");
    // Prefer X11, because a Wayland compositor doesn't let a window that has grown move back onto its monitor.
    SDL_SetHint(SDL_HINT_VIDEODRIVER, HasDesktop() ? "x11,wayland" : "offscreen");
    window = TryOpenWindowWithFallback(title, phoneSize, context);
    if (!window && IsNoMonitorError()) {
        SDL_SetHint(SDL_HINT_VIDEODRIVER, "wayland"); // otherwise, SDL would draw offscreen after a logout
        WaitForMonitor([&] {
            window = TryOpenWindowWithFallback(title, phoneSize, context);
            return window || !IsNoMonitorError();
        });
        if (!window)
            throw std::runtime_error("no monitor was switched on");
    }
    if (!window) {
        Log::Warning(std::string("Can't open a window, drawing offscreen instead: ") + SDL_GetError());
        SDL_SetHintWithPriority(SDL_HINT_VIDEODRIVER, "offscreen", SDL_HINT_OVERRIDE);
        window = TryOpenWindowWithFallback(title, phoneSize, context);
    }
    if (!window)
        throw std::runtime_error(std::string("no graphics driver supports OpenGL ES 3.1: ") + SDL_GetError());
}

void ApplicationWindow::Show() {
    QuitOnDisplayServerExit(window);
    // Don't call SDL_ShowWindow() without a monitor. On GNOME, it would wait for one, and ignore Ctrl+C.
    const auto hasMonitor = [&] { return !GetMonitors(window).empty(); };
    WaitForMonitor(hasMonitor);
    if (!IsDisplayServerAvailable(window))
        throw std::runtime_error("the display server ended while the application waited for a monitor");
    placement.emplace(window, phoneSize);
    if (hasMonitor()) // otherwise, the main loop handles the request to quit
        SDL_ShowWindow(window);
}

bool ApplicationWindow::TryReplaceContext() {
    auto* made = SDL_GL_CreateContext(window);
    if (!made)
        return false;
    SDL_GL_DeleteContext(std::exchange(context, made));
    Gpu::SetReady(true);
    return true;
}

void ApplicationWindow::SetPhoneSize(glm::ivec2 pixels) {
    phoneSize = pixels;
    if (placement)
        placement->SetPhoneSize(pixels);
}

/// Returns the part of a window of this size that shows the simulated phone's screen, measured from the bottom left.
Rect ApplicationWindow::PhoneRect(glm::vec2 windowSize) const {
    const glm::vec2 phone = phoneSize;
    const glm::vec2 size = phone * std::min(windowSize.x / phone.x, windowSize.y / phone.y);
    // Round down to whole pixels, so that a border of less than a pixel disappears. Such a border only occurs because
    // the window's size is rounded.
    const glm::vec2 border = glm::floor((windowSize - size) * 0.5f + 0.001f);
    return {border, windowSize - border};
}

glm::ivec2 ApplicationWindow::Size() const {
    glm::ivec2 size;
    SDL_GL_GetDrawableSize(window, &size.x, &size.y);
    return size;
}

PixelArea ApplicationWindow::PhoneArea() const {
    const Rect rect = PhoneRect(Size());
    return {rect.min, rect.max};
}

glm::vec2 ApplicationWindow::ToPhone(glm::vec2 position) const {
    glm::ivec2 size; // in the unit of input events, which may be larger than a pixel
    SDL_GetWindowSize(window, &size.x, &size.y);
    const Rect rect = PhoneRect(size);
    return (glm::vec2(position.x, float(size.y) - position.y) - rect.min) / rect.Size() * glm::vec2(phoneSize);
}

} // namespace engine
