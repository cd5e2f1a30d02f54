#include "engine/display/Display.h"

#include "engine/core/Clock.h"
#include "engine/core/Files.h"
#include "engine/core/Log.h"
#include "engine/display/DesktopWindow.h"
#include "engine/render/Camera.h"
#include "engine/render/GpuTextures.h"
#include "engine/render/QuadCanvas.h"
#include "engine/render/SceneDrawer.h"

#include <SDL2/SDL.h>

#include <stdexcept>

namespace engine {

static Display* current = nullptr;
static constexpr int MultisampleCount = 4;

static bool IsSoftwareRendering() {
    const std::string name = Display::GpuName();
    return name.find("llvmpipe") != std::string::npos || name.find("softpipe") != std::string::npos;
}

struct Display::GpuData {
    GpuTextures textures;
    SceneDrawer scenes{textures, !IsSoftwareRendering()};
    QuadCanvas quads{textures};
    // These buffers only exist while IsMultisampled() returns true.
    GpuObject multisampleFramebuffer, multisampleColor, multisampleDepth;
};

Display* Display::Get() {
    return current;
}

Display::Display(glm::ivec2 resolution, const std::string& title) : resolution(resolution) {
    if (current)
        throw std::logic_error("a display already exists");
    OpenWindow(title);
    Gpu::SetReady(true);
    sampleCount = IsSoftwareRendering() ? 1 : MultisampleCount;
    gpuData = std::make_unique<GpuData>();
    MakeScreenTextures();
    current = this;
    RenderRegistry::Get().SetScreenSize(resolution);
    RenderRegistry::Get().drawCamera = {this, &Display::DrawCamera};
    World::Get().onRender.Add({this, &Display::RenderFrame});
}

Display::~Display() {
    EndLifetime();
    RenderRegistry::Get().drawCamera = nullptr;
    gpuData.reset();
    screen.reset();
    sharedFrame.reset();
    Gpu::SetReady(false);
    current = nullptr;
    if (!IsDisplayServerAvailable(window))
        return; // without a monitor or an X server, the SDL functions below would crash
    SDL_GL_DeleteContext(context);
    SDL_DestroyWindow(window);
    SDL_QuitSubSystem(SDL_INIT_VIDEO);
}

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

/// Opens a window. Falls back to software rendering if the GPU doesn't support OpenGL ES 3.1, which is the case for old
/// GPUs and some virtual machines.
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

void Display::OpenWindow(const std::string& title) {
    // Use libdecor on Wayland. Without it, SDL would ignore the actual size of a tiled window and draw at the requested
    // size, so part of the content would be clipped.
    SDL_SetHint(SDL_HINT_VIDEO_WAYLAND_PREFER_LIBDECOR, "1");
    // On X11, let SDL assume that there is always one monitor. Otherwise, it would crash while all monitors are off.
    // GetMonitors() asks the X server instead.
    SDL_SetHint(SDL_HINT_VIDEO_X11_XRANDR, "0");
    if (!HasDesktop())
        SDL_SetHint(SDL_HINT_VIDEODRIVER, "offscreen");
    window = TryOpenWindowWithFallback(title, resolution, context);
    if (!window && IsNoMonitorError()) {
        SDL_SetHint(SDL_HINT_VIDEODRIVER, "wayland"); // otherwise, SDL would draw offscreen after a logout
        WaitForMonitor([&] {
            window = TryOpenWindowWithFallback(title, resolution, context);
            return window || !IsNoMonitorError();
        });
        if (!window)
            throw std::runtime_error("no monitor was switched on");
    }
    if (!window) {
        Log::Warning(std::string("Can't open a window, drawing offscreen instead: ") + SDL_GetError());
        SDL_SetHintWithPriority(SDL_HINT_VIDEODRIVER, "offscreen", SDL_HINT_OVERRIDE);
        window = TryOpenWindowWithFallback(title, resolution, context);
    }
    if (!window)
        throw std::runtime_error(std::string("no graphics driver supports OpenGL ES 3.1: ") + SDL_GetError());
    hasWindow = SDL_GetCurrentVideoDriver() != std::string_view("offscreen");
    if (!hasWindow)
        return;
    QuitOnDisplayServerExit(window);
    // Don't call SDL_ShowWindow() without a monitor. On GNOME, it would wait for one, and ignore Ctrl+C.
    const auto hasMonitor = [&] { return !GetMonitors(window).empty(); };
    WaitForMonitor(hasMonitor);
    if (!IsDisplayServerAvailable(window))
        throw std::runtime_error("the display server ended while the application waited for a monitor");
    windowPlacement.emplace(window, resolution);
    if (hasMonitor()) // otherwise, the main loop handles the request to quit
        SDL_ShowWindow(window);
}

void Display::OnWindowChanged() {
    if (isContextLost)
        World::Get().Draw(); // don't wait for the next frame, because the application may be paused
    needsPresent = true;
    if (windowPlacement)
        windowPlacement->OnWindowChanged();
}

void Display::RefitWindow() {
    if (windowPlacement)
        windowPlacement->Refit();
}

/// Replaces a lost GPU context. All GPU data becomes invalid, and is uploaded again when it is next used.
void Display::ReplaceLostContext() {
    auto* made = SDL_GL_CreateContext(window);
    if (!made)
        return;
    isContextLost = false;
    SDL_GL_DeleteContext(std::exchange(context, made));
    Gpu::SetReady(true);
    gpuData = std::make_unique<GpuData>();
    MakeMultisampleBuffers();
}

void Display::SetResolution(glm::ivec2 pixels) {
    if (pixels == resolution)
        return;
    resolution = pixels;
    RenderRegistry::Get().SetScreenSize(pixels);
    MakeScreenTextures();
    if (windowPlacement)
        windowPlacement->SetPhoneSize(pixels);
}

void Display::SetVsync(bool on) {
    SDL_GL_SetSwapInterval(on);
}

/// Returns the size at which frames are drawn: the simulated phone's resolution or, if software rendering draws to a
/// window, the size in the window. Software rendering needs time for each pixel.
glm::ivec2 Display::FrameSize() const {
    if (!MustSavePixels())
        return resolution;
    glm::ivec2 size;
    SDL_GL_GetDrawableSize(window, &size.x, &size.y);
    return glm::max(ScreenRectInWindow(size).Size(), glm::vec2(1));
}

/// Returns the size at which cameras draw to the screen. With software rendering, it is limited, because a scene needs
/// much more time for each pixel than the UI.
glm::ivec2 Display::SceneSize() const {
    const glm::vec2 size = FrameSize();
    if (!MustSavePixels() || eyeDistance > 0) // in stereo, the scene contains the UI
        return size;
    return glm::ceil(size * std::min(std::sqrt(float(sceneDetail.MaxPixels()) / (size.x * size.y)), 1.f));
}

void Display::MakeScreenTextures() {
    const auto makeTarget = [](glm::ivec2 size) {
        return std::make_shared<Texture>(size.x, size.y, Texture::Format::Target);
    };
    screen = makeTarget(FrameSize());
    sceneTarget = SceneSize() == FrameSize() ? screen : makeTarget(SceneSize());
    // Size of the UI's texture in stereo, as a percentage of the screen's size. 60 is enough, because each eye sees the
    // UI in only half of the screen.
    constexpr int stereoUiPercent = 60;
    const glm::ivec2 stereoUiSize = resolution * stereoUiPercent / 100;
    stereoUiTexture.reset();
    if (eyeDistance > 0)
        stereoUiTexture = makeTarget(stereoUiSize);
    MakeMultisampleBuffers();
}

void Display::SetStereoEyeSeparation(float eyeSeparation) {
    eyeDistance = eyeSeparation;
    MakeScreenTextures();
}

void Display::SetMultisampling(bool on) {
    if (on == IsMultisampled())
        return;
    sampleCount = on ? MultisampleCount : 1;
    MakeScreenTextures();
}

void Display::MakeMultisampleBuffers() {
    needsFullRedraw = true;
    auto& gpu = *gpuData;
    for (auto* buffer : {&gpu.multisampleFramebuffer, &gpu.multisampleColor, &gpu.multisampleDepth})
        *buffer = GpuObject();
    if (sampleCount == 1)
        return;
    gpu.multisampleFramebuffer = GpuObject(GpuObjectKind::Framebuffer);
    gpu.multisampleColor = GpuObject(GpuObjectKind::Renderbuffer);
    gpu.multisampleDepth = GpuObject(GpuObjectKind::Renderbuffer);
    glBindFramebuffer(GL_FRAMEBUFFER, gpu.multisampleFramebuffer);
    auto attach = [&](GLuint buffer, GLenum format, GLenum attachment) {
        glBindRenderbuffer(GL_RENDERBUFFER, buffer);
        glRenderbufferStorageMultisample(GL_RENDERBUFFER, sampleCount, format, resolution.x, resolution.y);
        glFramebufferRenderbuffer(GL_FRAMEBUFFER, attachment, GL_RENDERBUFFER, buffer);
    };
    attach(gpu.multisampleColor, GL_RGBA8, GL_COLOR_ATTACHMENT0);
    attach(gpu.multisampleDepth, GL_DEPTH_COMPONENT24, GL_DEPTH_ATTACHMENT);
}

void Display::RenderFrame() {
    std::swap(drawLists, pendingDrawLists);
    pendingDrawLists.clear();
    // The frame rate drops while the screen doesn't change. Changes aren't detected while drawing is off, so keep the
    // full frame rate.
    if (!isDrawingEnabled || !IsDisplayServerAvailable(window))
        return Clock::Get().RequestFullFrameRate();
    if (isContextLost)
        ReplaceLostContext();
    if (glm::vec2(FrameSize()) != screen->Size() || glm::vec2(SceneSize()) != sceneTarget->Size())
        MakeScreenTextures();
    SortCameras();
    const PixelArea area = stereoUiTexture ? UpdateStereoUi() : CalculateDirtyArea();
    if (area.IsEmpty())
        return;
    sceneStart = background || stereoUiTexture ? 0 : SDL_GetTicks64();
    DrawCameras(area);
    if (!stereoUiTexture)
        DrawUi(screen->Size(), area);
    Resolve(area);
    dirtyAreaCalculator.StoreDrawLists(drawLists);
    lastDrawTime = Clock::Get().Time();
    Clock::Get().RequestFullFrameRate();
    needsFullRedraw = false;
    needsPresent = true;
}

void Display::SortCameras() {
    sortedCameras.clear();
    auto rank = [](const Camera* camera) { return std::pair(!camera->target, camera->order); };
    RenderRegistry::Get().cameras.ForEach([&](Camera& camera) {
        sortedCameras.insert(std::ranges::upper_bound(sortedCameras, rank(&camera), {}, rank), &camera);
    });
}

/// Returns the area to redraw, which is empty if this frame can be skipped. If no camera sees an object, only the
/// changed part of the UI is redrawn. Otherwise, the whole screen is redrawn, because any object may have moved.
PixelArea Display::CalculateDirtyArea() {
    const auto backgroundBefore = std::exchange(
        background, RenderRegistry::Get().IsAnythingSeen() ? std::nullopt : std::optional(BackgroundColor()));
    const PixelArea all{{0, 0}, screen->Size()};
    if (needsFullRedraw || (background && background != backgroundBefore))
        return all;
    const PixelArea changed = dirtyAreaCalculator.CalculateDirtyArea(drawLists, screen->Size());
    if (background)
        return changed;
    // Redraw only every second frame if a camera allows it and most of the UI is unchanged.
    constexpr double minRedrawInterval = 0.025; // seconds; at 60 Hz, more than one frame and less than two
    const bool canWait =
        std::ranges::any_of(sortedCameras, &Camera::allowsHalfFrameRate) && changed.Count() < all.Count() / 4;
    return canWait && Clock::Get().Time() - lastDrawTime < minRedrawInterval ? PixelArea() : all;
}

/// Redraws the changed part of the UI in `stereoUiTexture`. Replaces CalculateDirtyArea() while stereo is on: returns
/// the whole screen if the UI has changed or a camera has moved, otherwise an empty area.
PixelArea Display::UpdateStereoUi() {
    background.reset();
    const glm::ivec2 size = stereoUiTexture->Size();
    const PixelArea changedUi =
        needsFullRedraw ? PixelArea{{0, 0}, size} : dirtyAreaCalculator.CalculateDirtyArea(drawLists, size);
    const bool haveCamerasMoved = DetectCameraMovement();
    if (changedUi.IsEmpty())
        return haveCamerasMoved ? PixelArea{{0, 0}, screen->Size()} : PixelArea();
    GpuTextures::BindRenderTarget(*stereoUiTexture);
    Fill(changedUi, BackgroundColor());
    DrawUi(size, changedUi);
    return {{0, 0}, screen->Size()};
}

/// Returns true if a camera has moved.
bool Display::DetectCameraMovement() {
    bool moved = lastCameraViews.size() != sortedCameras.size();
    lastCameraViews.resize(sortedCameras.size());
    for (size_t i = 0; i < sortedCameras.size(); ++i) {
        const CameraView view = sortedCameras[i]->View();
        const std::pair now(view.position, view.toClip);
        moved |= std::exchange(lastCameraViews[i], now) != now;
    }
    return moved;
}

/// Draws the UI into the bound framebuffer, which must have this size.
void Display::DrawUi(glm::ivec2 size, const PixelArea& area) {
    const bool isReduced = !stereoUiTexture && size.y < resolution.y;
    for (auto& drawList : drawLists)
        gpuData->quads.Draw(*drawList, size, area, isReduced);
}

/// Returns the background colour of the last camera that draws to the screen and has one, or black.
Color Display::BackgroundColor() const {
    Color color(0, 0, 0, 1);
    for (auto* camera : sortedCameras)
        if (!camera->target && camera->background.a > 0)
            color = camera->background;
    return color;
}

/// Copies the picture, scaled to the size of `to`.
static void CopyScaled(Texture& from, Texture& to) {
    glBindFramebuffer(GL_READ_FRAMEBUFFER, GpuTextures::Framebuffer(from));
    glBindFramebuffer(GL_DRAW_FRAMEBUFFER, GpuTextures::Framebuffer(to));
    glBlitFramebuffer(0, 0, from.Width(), from.Height(), 0, 0, to.Width(), to.Height(), GL_COLOR_BUFFER_BIT, GL_LINEAR);
}

void Display::DrawCameras(const PixelArea& area) {
    RunGuarded("Preparing a frame failed", [] { RenderRegistry::Get().onBeforeDraw.Raise(); });
    BindScreen(*(background ? screen : sceneTarget));
    Fill(area, background.value_or(Color(0, 0, 0, 1)));
    for (auto* camera : sortedCameras)
        if (!background || camera->target)
            DrawCamera(*camera);
    if (!background && sceneTarget != screen)
        CopyScaled(*sceneTarget, *screen);
    BindScreen(*screen);
}

void Display::Fill(const PixelArea& area, Color color) {
    glEnable(GL_SCISSOR_TEST);
    glScissor(area.min.x, area.min.y, area.Size().x, area.Size().y);
    glClearColor(color.r, color.g, color.b, color.a);
    glClear(GL_COLOR_BUFFER_BIT);
    glDisable(GL_SCISSOR_TEST);
}

void Display::DrawCamera(Camera& camera) {
    if (!isDrawingEnabled)
        return;
    if (camera.target)
        GpuTextures::BindRenderTarget(*camera.target);
    else
        BindScreen(*sceneTarget);
    const glm::ivec2 size = (camera.target ? camera.target : sceneTarget)->Size();
    const bool keepPicture = !camera.target && camera.background.a <= 0;
    if (camera.target || !stereoUiTexture) {
        gpuData->scenes.Draw(camera, keepPicture, {{0, 0}, size});
    } else {
        const int middle = size.x / 2;
        gpuData->scenes.Draw(camera, keepPicture, {{0, 0}, {middle, size.y}}, -eyeDistance / 2);
        gpuData->scenes.Draw(camera, keepPicture, {{middle, 0}, size}, eyeDistance / 2);
        // A line between the two halves helps the user to align the phone in the VR viewer.
        Fill({{middle - 2, 0}, {middle + 2, size.y}}, Color(0, 0, 0, 1));
    }
    camera.onRendered();
}

/// Binds `screen` or `sceneTarget` for drawing. With multisampling, binds the multisampled buffer instead of either.
void Display::BindScreen(Texture& target) {
    glBindFramebuffer(GL_FRAMEBUFFER,
                      IsMultisampled() ? GLuint(gpuData->multisampleFramebuffer) : GpuTextures::Framebuffer(target));
}

/// Copies the area from the multisampled buffer to `screen`. Without multisampling, the frame is already in `screen`.
void Display::Resolve(const PixelArea& area) {
    if (sampleCount == 1)
        return;
    glBindFramebuffer(GL_READ_FRAMEBUFFER, gpuData->multisampleFramebuffer);
    glBindFramebuffer(GL_DRAW_FRAMEBUFFER, GpuTextures::Framebuffer(*screen));
    const auto &min = area.min, &max = area.max;
    glBlitFramebuffer(min.x, min.y, max.x, max.y, min.x, min.y, max.x, max.y, GL_COLOR_BUFFER_BIT, GL_NEAREST);
}

/// Returns the part of the window that shows the simulated phone's screen, measured from the bottom left.
Rect Display::ScreenRectInWindow(glm::vec2 windowSize) const {
    glm::vec2 phone = resolution;
    glm::vec2 size = phone * std::min(windowSize.x / phone.x, windowSize.y / phone.y);
    // Round down to whole pixels, so that a border of less than a pixel disappears. Such a border only occurs because
    // the window's size is rounded.
    const glm::vec2 border = glm::floor((windowSize - size) * 0.5f + 0.001f);
    return {border, windowSize - border};
}

void Display::Present() {
    if (!needsPresent || !IsDisplayServerAvailable(window))
        return; // keeps the frame until there is a monitor again
    needsPresent = false;
    if (!hasWindow)
        return glFlush();
    if (IsMultisampled() || !TryShareFrame())
        SwapWindow();
    if (const uint64_t start = std::exchange(sceneStart, 0)) // 0 if the same frame is shown again
        sceneDetail.AddFrame(int(SDL_GetTicks64() - start));
}

/// Copies the texture's pixels, with four bytes each, from the GPU to `pixels`.
static void ReadPixels(Texture& target, void* pixels) {
    glBindFramebuffer(GL_READ_FRAMEBUFFER, GpuTextures::Framebuffer(target));
    glPixelStorei(GL_PACK_ALIGNMENT, 1);
    glReadPixels(0, 0, target.Width(), target.Height(), GL_RGBA, GL_UNSIGNED_BYTE, pixels);
}

/// Copies the frame to the part of the window that shows the simulated phone's screen, and makes the rest black. The
/// frame's rows start at the bottom, the window's at the top.
static void CopyFrame(std::span<const uint32_t> frame, const PixelArea& area, std::span<uint32_t> window,
                      glm::ivec2 windowSize) {
    constexpr uint32_t black = 0xff000000;
    const auto swapRedAndBlue = [](uint32_t pixel) {
        return black | (pixel & 0xff00) | (pixel & 0xff) << 16 | (pixel >> 16 & 0xff);
    };
    const int width = area.Size().x;
    auto row = window.begin();
    for (int y = windowSize.y - 1; y >= 0; --y, row += windowSize.x) {
        std::fill_n(row, windowSize.x, black);
        if (y >= area.min.y && y < area.max.y)
            std::ranges::transform(frame.subspan(size_t((y - area.min.y) * width), size_t(width)), row + area.min.x,
                                   swapRedAndBlue);
    }
}

/// Shows the frame through `sharedFrame`. Returns false if the desktop doesn't support this.
bool Display::TryShareFrame() {
    glm::ivec2 windowSize;
    SDL_GL_GetDrawableSize(window, &windowSize.x, &windowSize.y);
    if (!sharedFrame || sharedFrame->Size() != windowSize)
        sharedFrame.emplace(window, windowSize);
    const auto pixels = sharedFrame->Pixels();
    if (pixels.empty())
        return false;
    const Rect rect = ScreenRectInWindow(windowSize);
    const PixelArea area{rect.min, rect.max};
    const glm::ivec2 size = area.Size();
    auto frame = screen;
    if (size != glm::ivec2(screen->Size())) { // the window was resized since the frame was drawn
        frame = std::make_shared<Texture>(size.x, size.y, Texture::Format::Target);
        CopyScaled(*screen, *frame);
    }
    framePixels.resize(size_t(size.x) * size_t(size.y));
    ReadPixels(*frame, framePixels.data());
    CopyFrame(framePixels, area, pixels, windowSize);
    sharedFrame->Show();
    return true;
}

void Display::SwapWindow() {
    glm::ivec2 size;
    SDL_GL_GetDrawableSize(window, &size.x, &size.y);
    Rect screenArea = ScreenRectInWindow(size);
    glBindFramebuffer(GL_READ_FRAMEBUFFER, GpuTextures::Framebuffer(*screen));
    glBindFramebuffer(GL_DRAW_FRAMEBUFFER, 0);
    glClearColor(0, 0, 0, 1);
    glClear(GL_COLOR_BUFFER_BIT);
    glBlitFramebuffer(0, 0, screen->Width(), screen->Height(), int(screenArea.min.x), int(screenArea.min.y),
                      int(screenArea.max.x), int(screenArea.max.y), GL_COLOR_BUFFER_BIT, GL_LINEAR);
    // Wait here until the frame is rendered. Otherwise, SDL_GL_SwapWindow() would wait, and hang if the X server exited
    // in the meantime. This is only necessary with software rendering, which is slow and by default not multisampled.
    if (!IsMultisampled())
        glFinish();
    if (IsDisplayServerAvailable(window)) // the X server may have exited since the check above
        SDL_GL_SwapWindow(window);
}

Picture Display::Read() {
    Picture picture = Read(*screen);
    for (int y = 0; y < picture.Height(); ++y)
        for (int x = 0; x < picture.Width(); ++x)
            picture.At(x, y).a = 255;
    return picture;
}

Picture Display::Read(Texture& target) {
    Picture picture(target.Width(), target.Height());
    ReadPixels(target, &picture.At(0, 0));
    return picture;
}

glm::vec2 Display::WindowToScreen(glm::vec2 position) const {
    glm::ivec2 size;
    SDL_GetWindowSize(window, &size.x, &size.y);
    Rect screenArea = ScreenRectInWindow(size);
    return (glm::vec2(position.x, float(size.y) - position.y) - screenArea.min) / screenArea.Size() *
           glm::vec2(resolution);
}

std::string Display::GpuName() {
    auto* name = Gpu::IsReady() ? glGetString(GL_RENDERER) : nullptr;
    return name ? reinterpret_cast<const char*>(name) : "";
}

} // namespace engine
