#pragma once

#include "engine/display/ApplicationWindow.h"
#include "engine/display/DirtyAreaCalculator.h"
#include "engine/display/FrameBuffers.h"
#include "engine/display/FramePresenter.h"
#include "engine/display/SceneDetail.h"
#include "engine/render/RenderRegistry.h"

#include <memory>
#include <string>

namespace engine {

/// The display of the simulated phone. Draws scenes and UI at the simulated phone's resolution, and shows them in a
/// window. With software rendering, draws only as many pixels as the window shows, and fewer for scenes. Draws
/// offscreen if the computer has no display. At most one Display exists.
///
///     Display display({1080, 1920}, "Trainer");
///     while (…) {
///         World::Get().RunFrame(); // draws what the cameras see, then the UI
///         display.Present();
///     }
///
/// While the cameras see no objects, a frame redraws only the part of the UI that changed.
class Display : public LifetimeTracked, private Canvas {
public:
    /// Throws std::runtime_error if no graphics driver offers OpenGL ES 3.1.
    Display(glm::ivec2 resolution, const std::string& title);
    ~Display();

    /// Returns the display, or null if there is none.
    static Display* Get();

    glm::ivec2 Resolution() const { return window.PhoneSize(); }
    void SetResolution(glm::ivec2 pixels); ///< also resizes the window; call it when the simulated phone rotates
    /// Turns drawing on or off. While the clock runs faster than real time, turn drawing off for most frames to save
    /// time. Renderer::IsSeen() works even if drawing is off.
    void SetDrawingEnabled(bool on) { isDrawingEnabled = on; }
    bool IsDrawingEnabled() const { return isDrawingEnabled; }
    void SetVsync(bool on);
    void SetMultisampling(bool on) { isMultisampled = on; } ///< on by default, except with software rendering
    /// Renders the scene twice, side by side, for the left and the right eye. `eyeSeparation` is the distance between
    /// the eyes in world units; 0 turns stereo off. In stereo, the UI is drawn to StereoUiTexture(), which a surface in
    /// the scene must show. Only UI changes and camera movements trigger a new stereo frame, not movements of other
    /// objects.
    void SetStereoEyeSeparation(float eyeSeparation);
    /// Returns the texture with the UI, or null if stereo is off.
    const std::shared_ptr<Texture>& StereoUiTexture() const { return stereoUiTexture; }

    Canvas& GetCanvas() { return *this; }
    void Present(); ///< shows the frame in the window if it is new
    void OnWindowChanged(); ///< call this after the window was resized or uncovered
    void RefitWindow(); ///< resizes the window if it no longer fits the desktop; call this regularly
    void RequestFullRedraw() { needsFullRedraw = true; } ///< for the next frame
    /// Call this if the GPU context may have been lost. The next frame then creates a new context, and GPU data is
    /// uploaded again.
    void MarkContextLost() { isContextLost = true; }
    Picture Read(); ///< returns the current frame, at the size at which it was drawn
    Picture Read(Texture& target); ///< returns what a camera drew to the texture

    bool HasWindow() const { return !window.IsOffscreen(); }
    SDL_Window* Window() const { return window.Get(); }
    /// Converts a position in the window, measured from the top left, to pixels of the simulated phone's screen,
    /// measured from the bottom left.
    glm::vec2 WindowToScreen(glm::vec2 position) const { return window.ToPhone(position); }

private:
    struct Drawers;

    void Draw(std::shared_ptr<const DrawList> drawList) override { pendingDrawLists.push_back(std::move(drawList)); }
    void RenderFrame();
    void MakeGpuData();
    void MakeBuffers();
    FrameBuffers::Format ChooseFormat() const;
    void SortCameras();
    PixelArea CalculateDirtyArea();
    PixelArea UpdateStereoUi();
    bool DetectCameraMovement();
    Color BackgroundColor() const;
    void DrawCameras(const PixelArea& area);
    void DrawCamera(Camera& camera);
    void DrawUi(glm::ivec2 size, const PixelArea& area);

    ApplicationWindow window;
    FramePresenter presenter{window};
    std::unique_ptr<Drawers> drawers;
    std::unique_ptr<FrameBuffers> buffers;
    bool isDrawingEnabled = true;
    bool isMultisampled;
    bool needsFullRedraw = true;
    bool needsPresent = false;
    bool isContextLost = false; ///< true if the GPU context and its data may have been lost

    DirtyAreaCalculator::DrawLists pendingDrawLists; ///< RenderFrame() moves them to `drawLists`
    DirtyAreaCalculator::DrawLists drawLists;
    DirtyAreaCalculator dirtyAreaCalculator;
    std::vector<Camera*> sortedCameras;
    std::optional<Color> background; ///< colour behind the UI; nullopt in stereo or if any camera sees an object
    double lastDrawTime = 0; ///< Clock::Time() of the last drawn frame, in seconds

    SceneDetail sceneDetail;
    /// Time when the cameras began to draw a frame that wasn't shown yet, in milliseconds, by SDL_GetTicks64(). 0 if
    /// there is no such frame, or if SceneDetail has no effect on it.
    uint64_t sceneStart = 0;

    float eyeDistance = 0; ///< 0 if stereo is off
    std::shared_ptr<Texture> stereoUiTexture;
    /// Position and projection of each camera in the last stereo frame.
    std::vector<std::pair<glm::vec3, glm::mat4>> lastCameraViews;
};

} // namespace engine
