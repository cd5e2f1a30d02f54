#pragma once

#include "engine/render/DirtyRegion.h"
#include "engine/render/RenderRegistry.h"
#include "engine/render/Texture.h"

#include <memory>
#include <string>

struct SDL_Window;

namespace engine {

/// The display of the simulated phone. Draws scenes and UI at the phone's resolution and shows them in a window, or
/// offscreen if the machine has no display. At most one Display exists.
///
///     Display display({1080, 1920}, "Trainer");
///     while (…) {
///         World::Get().RunFrame(); // draws what the cameras see, and over it the draw lists that the canvas was given
///         display.Present();
///     }
///
/// While no camera sees anything, a frame redraws only the part of the UI that changed.
class Display : public Tracked, private Canvas {
public:
    /// Throws std::runtime_error if no graphics driver offers OpenGL ES 3.1.
    Display(glm::ivec2 resolution, const std::string& title);
    ~Display();

    /// Returns the existing display, or null.
    static Display* Get();

    glm::ivec2 Resolution() const { return resolution; }
    void SetResolution(glm::ivec2 pixels); ///< also resizes the window; call it when the phone rotates
    /// Off skips drawing, for a clock that runs faster than real time. Renderer::IsSeen() stays up to date.
    void SetDrawing(bool on) { drawing = on; }
    bool IsDrawing() const { return drawing; }
    void SetVsync(bool on);
    /// Turns multisampling on or off. It is on from the start, except with software rendering.
    void SetSmooth(bool on);
    bool IsSmooth() const { return samples > 1; }
    /// Stereo: renders the scene side by side from two eyes this far apart; 0 turns it off. The UI isn't drawn over the
    /// scene then, but into `OverlayTexture`, for a surface in the scene. The scene is only redrawn when the UI changes
    /// or a camera moves, so nothing else in it may move.
    void SetStereo(float apart);
    const std::shared_ptr<Texture>& OverlayTexture() const { return overlayTexture; } ///< the UI; null without stereo

    Canvas& GetCanvas() { return *this; }
    void Present(); ///< shows the frame in the window if it is new
    void PresentAgain(); ///< makes Present() show the frame again, after the window was resized or uncovered
    /// Resizes the window if it no longer fits the desktop, for example after a tablet was rotated or a monitor
    /// unplugged. Not every window manager does so. Call regularly.
    void RefitWindow();
    void DrawWhole() { whole = true; } ///< redraws all of the next frame, not only what changed
    /// Call when the GPU context may be lost. It is created again, with all its data, when something has to be drawn.
    void MarkContextLost() { isLost = true; }
    Picture Read(); ///< returns the current frame
    Picture Read(Texture& target); ///< returns what a camera drew into the texture

    bool HasWindow() const { return hasWindow; } ///< false when drawing offscreen
    SDL_Window* Window() const { return window; }
    /// Converts a position in the window, from the top left as in its events, to phone pixels from the bottom left.
    glm::vec2 FromWindow(glm::vec2 place) const;

    static std::string GpuName();

private:
    struct Drawers;

    void OpenWindow(const std::string& title);
    void ResizeWindow();
    void TurnWindow();
    void MakeScreen();
    void MakeSmoothBuffers();
    void MakeContext();
    Rect WindowPart(glm::vec2 windowSize) const;
    void Draw(std::shared_ptr<const DrawList> drawList) override { handed.push_back(std::move(drawList)); }
    void DrawPicture();
    void OrderCameras();
    PixelArea FindChanged();
    PixelArea FindSeen();
    bool HaveCamerasMoved();
    static void Fill(const PixelArea& area, Color color);
    Color Ground() const;
    void DrawCameras(const PixelArea& area);
    void DrawCamera(Camera& camera);
    void DrawSheets(glm::ivec2 size, const PixelArea& area);
    void BindScreen();
    void Resolve(const PixelArea& area);

    glm::ivec2 resolution;
    SDL_Window* window = nullptr;
    void* context = nullptr;
    bool hasWindow = false;
    glm::ivec2 wanted{0}; ///< requested window size; 0 once the window has it
    glm::ivec2 deskSize{0}; ///< desktop size at the last check; 0 without a monitor
    bool isDeskChanging = false; ///< the last two checks found different sizes, or the last one no monitor
    uint64_t nextLook = 0; ///< SDL ticks, in milliseconds, of the next desktop check
    bool drawing = true;
    bool whole = true; ///< redraw everything in the next frame
    bool isNew = false; ///< drawn, but not presented yet
    bool isLost = false; ///< the GPU context and its data may be lost
    double lastDrawn = 0; ///< seconds, from Clock::Time()
    int samples = 1;
    std::shared_ptr<Texture> screen;
    std::unique_ptr<Drawers> drawers;
    float eyeDistance = 0;
    std::shared_ptr<Texture> overlayTexture;
    std::vector<Camera*> ordered;
    std::vector<std::pair<glm::vec3, glm::mat4>> lastViews; ///< of each camera in the last stereo frame
    DirtyRegion::DrawLists handed; ///< draw lists for the next frame
    DirtyRegion::DrawLists drawLists;
    DirtyRegion dirtyRegion;
    std::optional<Color> ground; ///< background colour below the UI; nullopt while a camera sees something
};

} // namespace engine
