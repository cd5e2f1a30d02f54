#include "engine/display/Display.h"

#include "engine/core/Files.h"
#include "engine/display/DisplayServer.h"

#include <gtest/gtest.h>
#include <SDL2/SDL.h>

#include <dlfcn.h>

using namespace engine;

static bool isGpuOld = false; ///< simulates a GPU that doesn't support the required OpenGL version

/// Replaces SDL's function. Fails while `isGpuOld` is true, except with software rendering.
extern "C" SDL_GLContext SDL_GL_CreateContext(SDL_Window* window) {
    static auto* real = reinterpret_cast<decltype(&SDL_GL_CreateContext)>(dlsym(RTLD_NEXT, "SDL_GL_CreateContext"));
    return isGpuOld && !GetEnvironment("LIBGL_ALWAYS_SOFTWARE") ? nullptr : real(window);
}

TEST(DisplayTest, FallsBackToSoftwareRenderingOnOldGpus) {
    SetEnvironment("LIBGL_ALWAYS_SOFTWARE", {});
    isGpuOld = true;
    EXPECT_NO_THROW(Display({64, 64}, "test"));
    isGpuOld = false;
    EXPECT_FALSE(GetEnvironment("LIBGL_ALWAYS_SOFTWARE")) << "child processes must still use the GPU";
}

/// Without a desktop, the application runs without a window. Some Wayland desktops have no X server.
TEST(DisplayTest, WaylandWithoutXServerIsADesktop) {
    const auto x11 = GetEnvironment("DISPLAY"), wayland = GetEnvironment("WAYLAND_DISPLAY");
    SetEnvironment("DISPLAY", {});
    SetEnvironment("WAYLAND_DISPLAY", {});
    EXPECT_FALSE(HasDesktop());
    SetEnvironment("WAYLAND_DISPLAY", "wayland-0");
    EXPECT_TRUE(HasDesktop());
    SetEnvironment("DISPLAY", x11);
    SetEnvironment("WAYLAND_DISPLAY", wayland);
}
