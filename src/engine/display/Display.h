#pragma once

#include "engine/display/DirtyAreaCalculator.h"
#include "engine/display/SceneDetail.h"
#include "engine/display/SharedFrame.h"
#include "engine/display/WindowPlacement.h"
#include "engine/render/RenderRegistry.h"
#include "engine/render/Texture.h"

#include <memory>
#include <string>

struct SDL_Window;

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

    glm::ivec2 Resolution() const { return resolution; }
    void SetResolution(glm::ivec2 pixels); ///< also resizes the window; call it when the simulated phone rotates
    /// Turns drawing on or off. While the clock runs faster than real time, turn drawing off for most frames to save
    /// time. Renderer::IsSeen() works even if drawing is off.
    void SetDrawingEnabled(bool on) { isDrawingEnabled = on; }
    bool IsDrawingEnabled() const { return isDrawingEnabled; }
    void SetVsync(bool on);
    /// Multisampling is on by default, except with software rendering.
    void SetMultisampling(bool on);
    bool IsMultisampled() const { return sampleCount > 1; }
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

    bool HasWindow() const { return hasWindow; } ///< false if drawing offscreen
    SDL_Window* Window() const { return window; }
    /// Converts a position in the window, measured from the top left, to pixels of the simulated phone's screen,
    /// measured from the bottom left.
    glm::vec2 WindowToScreen(glm::vec2 position) const;

    static std::string GpuName();

private:
    struct GpuData;

    void OpenWindow(const std::string& title);
    bool MustSavePixels() const { return hasWindow && !IsMultisampled(); } ///< true if a window is rendered in software
    glm::ivec2 FrameSize() const;
    glm::ivec2 SceneSize() const;
    void MakeScreenTextures();
    void MakeMultisampleBuffers();
    void ReplaceLostContext();
    Rect ScreenRectInWindow(glm::vec2 windowSize) const;
    void Draw(std::shared_ptr<const DrawList> drawList) override { pendingDrawLists.push_back(std::move(drawList)); }
    void RenderFrame();
    void SortCameras();
    PixelArea CalculateDirtyArea();
    PixelArea UpdateStereoUi();
    bool DetectCameraMovement();
    static void Fill(const PixelArea& area, Color color);
    Color BackgroundColor() const;
    void DrawCameras(const PixelArea& area);
    void DrawCamera(Camera& camera);
    void DrawUi(glm::ivec2 size, const PixelArea& area);
    void BindScreen(Texture& target);
    void Resolve(const PixelArea& area);
    bool TryShareFrame();
    void SwapWindow();

    glm::ivec2 resolution;
    SDL_Window* window = nullptr;
    void* context = nullptr;
    bool hasWindow = false;
    std::optional<WindowPlacement> windowPlacement; ///< nullopt if drawing offscreen
    bool isDrawingEnabled = true;
    bool needsFullRedraw = true;
    bool needsPresent = false;
    bool isContextLost = false; ///< true if the GPU context and its data may have been lost
    /// Time when the cameras began to draw a frame that wasn't shown yet, in milliseconds, by SDL_GetTicks64(). 0 if
    /// there is no such frame, or if SceneDetail has no effect on it.
    uint64_t sceneStart = 0;
    double lastDrawTime = 0; ///< Clock::Time() of the last drawn frame, in seconds
    int sampleCount = 1;
    std::shared_ptr<Texture> screen; ///< the current frame
    /// The cameras draw to this texture. It is `screen`, or a smaller one that is then enlarged.
    std::shared_ptr<Texture> sceneTarget;
    SceneDetail sceneDetail;
    std::optional<SharedFrame> sharedFrame; ///< nullopt until TryShareFrame() is first called
    std::vector<uint32_t> framePixels; ///< for TryShareFrame(), which would otherwise allocate them in each frame
    std::unique_ptr<GpuData> gpuData;
    float eyeDistance = 0;
    std::shared_ptr<Texture> stereoUiTexture;
    std::vector<Camera*> sortedCameras;
    /// Position and projection of each camera in the last stereo frame.
    std::vector<std::pair<glm::vec3, glm::mat4>> lastCameraViews;
    DirtyAreaCalculator::DrawLists pendingDrawLists; ///< RenderFrame() moves them to `drawLists`
    DirtyAreaCalculator::DrawLists drawLists;
    DirtyAreaCalculator dirtyAreaCalculator;
    std::optional<Color> background; ///< colour behind the UI; nullopt in stereo or if any camera sees an object
};

} // namespace engine
