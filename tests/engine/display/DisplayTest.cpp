#include "engine/display/Display.h"

#include "engine/core/Files.h"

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
    isGpuOld = true;
    EXPECT_NO_THROW(Display({64, 64}, "test"));
    isGpuOld = false;
    EXPECT_FALSE(GetEnvironment("LIBGL_ALWAYS_SOFTWARE")) << "child processes must still use the GPU";
}
