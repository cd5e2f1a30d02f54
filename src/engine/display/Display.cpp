#include "engine/display/Display.h"

#include "engine/core/Clock.h"
#include "engine/core/Log.h"
#include "engine/display/DisplayServer.h"
#include "engine/render/Camera.h"
#include "engine/render/GpuTextures.h"
#include "engine/render/QuadCanvas.h"
#include "engine/render/SceneDrawer.h"

#include <SDL2/SDL.h>

namespace engine {

static Display* current = nullptr;

struct Display::Drawers {
    explicit Drawers(bool softShadows) : scenes(textures, softShadows) {}

    GpuTextures textures;
    SceneDrawer scenes;
    QuadCanvas quads{textures};
};

Display* Display::Get() {
    return current;
}

Display::Display(glm::ivec2 resolution, const std::string& title)
    : window(title, resolution), isMultisampled(!window.IsRenderedInSoftware()) {
    MakeGpuData();
    current = this;
    RenderRegistry::Get().SetScreenSize(resolution);
    RenderRegistry::Get().drawCamera = {this, &Display::DrawCamera};
    World::Get().onRender.Add({this, &Display::RenderFrame});
}

Display::~Display() {
    EndLifetime();
    RenderRegistry::Get().drawCamera = nullptr;
    current = nullptr;
}

void Display::OnWindowChanged() {
    if (isContextLost)
        World::Get().Draw(); // don't wait for the next frame, because the application may be paused
    needsPresent = true;
    if (auto* placement = window.Placement())
        placement->OnWindowChanged();
}

void Display::RefitWindow() {
    if (auto* placement = window.Placement())
        placement->Refit();
}

void Display::SetResolution(glm::ivec2 pixels) {
    if (pixels == Resolution())
        return;
    window.SetPhoneSize(pixels);
    RenderRegistry::Get().SetScreenSize(pixels);
    SetStereoEyeSeparation(eyeDistance); // the texture for the UI has another size now
}

void Display::SetVsync(bool on) {
    SDL_GL_SetSwapInterval(on);
}

void Display::SetStereoEyeSeparation(float eyeSeparation) {
    // Size of the UI's texture, as a percentage of the screen's size. 60 is enough, because each eye sees the UI in
    // only half of the screen.
    constexpr int uiPercent = 60;
    const glm::ivec2 size = Resolution() * uiPercent / 100;
    eyeDistance = eyeSeparation;
    stereoUiTexture = eyeDistance > 0 ? std::make_shared<Texture>(size.x, size.y, Texture::Format::Target) : nullptr;
    needsFullRedraw = true;
}

/// Creates all objects that are lost with the GPU context.
void Display::MakeGpuData() {
    drawers = std::make_unique<Drawers>(!window.IsRenderedInSoftware());
    MakeBuffers();
}

void Display::MakeBuffers() {
    buffers = std::make_unique<FrameBuffers>(ChooseFormat());
    needsFullRedraw = true; // the new buffers are empty
}

/// Chooses the sizes at which the next frame is drawn: usually the simulated phone's resolution. Software rendering
/// needs time for each pixel, so it draws only as many as the window shows, and fewer for the scene, because a scene
/// needs much more time for each pixel than the UI.
FrameBuffers::Format Display::ChooseFormat() const {
    if (!window.IsRenderedInSoftware() || window.IsOffscreen() || isMultisampled)
        return {Resolution(), Resolution(), isMultisampled};
    const glm::vec2 size = glm::max(window.PhoneArea().Size(), 1);
    const float detail = std::sqrt(float(sceneDetail.MaxPixels()) / (size.x * size.y));
    const bool isUiInScene = eyeDistance > 0;
    return {size, isUiInScene ? size : glm::ceil(size * std::min(detail, 1.f)), false};
}

void Display::RenderFrame() {
    std::swap(drawLists, pendingDrawLists);
    pendingDrawLists.clear();
    // The frame rate drops while the screen doesn't change. Changes aren't detected while drawing is off, so keep the
    // full frame rate.
    if (!isDrawingEnabled || !IsDisplayServerAvailable(window.Get()))
        return Clock::Get().RequestFullFrameRate();
    if (isContextLost && window.TryReplaceContext()) {
        isContextLost = false;
        MakeGpuData();
    }
    if (buffers->GetFormat() != ChooseFormat())
        MakeBuffers();
    SortCameras();
    const PixelArea area = stereoUiTexture ? UpdateStereoUi() : CalculateDirtyArea();
    if (area.IsEmpty())
        return;
    sceneStart = background || stereoUiTexture ? 0 : SDL_GetTicks64();
    DrawCameras(area);
    if (!stereoUiTexture)
        DrawUi(buffers->GetFormat().frameSize, area);
    buffers->Finish(area);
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
    const PixelArea all{{0, 0}, buffers->GetFormat().frameSize};
    if (needsFullRedraw || (background && background != backgroundBefore))
        return all;
    const PixelArea changed = dirtyAreaCalculator.CalculateDirtyArea(drawLists, buffers->GetFormat().frameSize);
    if (background)
        return changed;
    // Redraw only every second frame if a camera allows it and most of the UI is unchanged.
    constexpr double minRedrawInterval = 0.025; // seconds; at 60 Hz, more than one frame and less than two
    const bool canWait =
        std::ranges::any_of(sortedCameras, &Camera::allowsHalfFrameRate) && changed.Count() < all.Count() / 4;
    return canWait && Clock::Get().Time() - lastDrawTime < minRedrawInterval ? PixelArea() : all;
}

/// Fills this area of the bound framebuffer.
static void Fill(const PixelArea& area, Color color) {
    glEnable(GL_SCISSOR_TEST);
    glScissor(area.min.x, area.min.y, area.Size().x, area.Size().y);
    glClearColor(color.r, color.g, color.b, color.a);
    glClear(GL_COLOR_BUFFER_BIT);
    glDisable(GL_SCISSOR_TEST);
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
        return haveCamerasMoved ? PixelArea{{0, 0}, buffers->GetFormat().frameSize} : PixelArea();
    GpuTextures::BindRenderTarget(*stereoUiTexture);
    Fill(changedUi, BackgroundColor());
    DrawUi(size, changedUi);
    return {{0, 0}, buffers->GetFormat().frameSize};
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
    const bool isReduced = !stereoUiTexture && size.y < Resolution().y;
    for (auto& drawList : drawLists)
        drawers->quads.Draw(*drawList, size, area, isReduced);
}

/// Returns the background colour of the last camera that draws to the screen and has one, or black.
Color Display::BackgroundColor() const {
    Color color(0, 0, 0, 1);
    for (auto* camera : sortedCameras)
        if (!camera->target && camera->background.a > 0)
            color = camera->background;
    return color;
}

/// Draws what the cameras see, and binds the frame's buffer for the UI.
void Display::DrawCameras(const PixelArea& area) {
    RunGuarded("Preparing a frame failed", [] { RenderRegistry::Get().onBeforeDraw.Raise(); });
    background ? buffers->BindFrame() : buffers->BindScene();
    Fill(area, background.value_or(Color(0, 0, 0, 1)));
    for (auto* camera : sortedCameras)
        if (!background || camera->target)
            DrawCamera(*camera);
    if (!background)
        buffers->CopySceneToFrame();
    buffers->BindFrame();
}

void Display::DrawCamera(Camera& camera) {
    if (!isDrawingEnabled)
        return;
    if (camera.target)
        GpuTextures::BindRenderTarget(*camera.target);
    else
        buffers->BindScene();
    const glm::ivec2 size = camera.target ? glm::ivec2(camera.target->Size()) : buffers->GetFormat().sceneSize;
    const bool keepPicture = !camera.target && camera.background.a <= 0;
    if (camera.target || !stereoUiTexture) {
        drawers->scenes.Draw(camera, keepPicture, {{0, 0}, size});
    } else {
        const int middle = size.x / 2;
        drawers->scenes.Draw(camera, keepPicture, {{0, 0}, {middle, size.y}}, -eyeDistance / 2);
        drawers->scenes.Draw(camera, keepPicture, {{middle, 0}, size}, eyeDistance / 2);
        // A line between the two halves helps the user to align the phone in the VR viewer.
        Fill({{middle - 2, 0}, {middle + 2, size.y}}, Color(0, 0, 0, 1));
    }
}

void Display::Present() {
    if (!needsPresent || !IsDisplayServerAvailable(window.Get()))
        return; // keeps the frame until there is a monitor again
    needsPresent = false;
    if (window.IsOffscreen())
        return glFlush();
    presenter.Show(buffers->Frame());
    if (const uint64_t start = std::exchange(sceneStart, 0)) // 0 if the same frame is shown again
        sceneDetail.AddFrame(int(SDL_GetTicks64() - start));
}

Picture Display::Read() {
    Picture picture = Read(*buffers->Frame());
    for (int y = 0; y < picture.Height(); ++y)
        for (int x = 0; x < picture.Width(); ++x)
            picture.At(x, y).a = 255;
    return picture;
}

Picture Display::Read(Texture& target) {
    Picture picture(target.Width(), target.Height());
    GpuTextures::Read(target, &picture.At(0, 0));
    return picture;
}

} // namespace engine
