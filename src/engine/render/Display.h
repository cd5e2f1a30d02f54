#pragma once

#include "engine/render/SheetChanges.h"
#include "engine/render/Stage.h"
#include "engine/render/Texture.h"

#include <memory>
#include <string>

struct SDL_Window;

namespace engine {

/// The phone's display: scenes and screens are drawn at its resolution, then shown in a window, or nowhere when the
/// machine has no display. There is one at most.
///
///     Display display({1080, 1920}, "Trainer");
///     while (…) {
///         World::Get().RunFrame(); // draws what the cameras see, and over it the sheets that the canvas was given
///         display.Present();
///     }
///
/// What stands still is not drawn again: while no camera has anything in view, a frame draws the part that changed.
class Display : public Tracked, private Canvas {
public:
    /// Throws std::runtime_error when the machine can't draw at all.
    Display(glm::ivec2 resolution, const std::string& title);
    ~Display();

    /// The living one, if there is one.
    static Display* Get();

    glm::ivec2 Resolution() const { return resolution; }
    void SetResolution(glm::ivec2 pixels); ///< the phone was turned: the window follows
    /// Off: frames are not drawn, for a clock that runs ahead. What cameras see is still known.
    void SetDrawing(bool on) { drawing = on; }
    bool IsDrawing() const { return drawing; }
    void SetVsync(bool on);
    /// Several samples a pixel, for smooth edges. On from the start where real hardware draws.
    void SetSmooth(bool on);
    bool IsSmooth() const { return samples > 1; }
    /// Two half pictures, seen from eyes that far apart in the scene; 0 for one picture again. The sheets then lie over
    /// neither: they fill `SheetsPicture`, for a surface in the scene. All else in view is taken to stand still, so it
    /// is drawn again when a sheet changes or a camera moves.
    void SetEyes(float apart);
    const std::shared_ptr<Texture>& SheetsPicture() const { return sheetsPicture; } ///< none without eyes

    Canvas& GetCanvas() { return *this; }
    void Present(); ///< shows the frame, if it is another picture than the last one
    void PresentAgain(); ///< the window has changed, or lost its picture
    /// A tablet was turned, or a screen unplugged: not every window manager sees to it that a window still fits.
    void FollowDesk();
    void DrawWhole() { whole = true; } ///< the next picture, whatever has changed
    /// All that it has drawn or draws with may be lost, and is made again when something has to be shown.
    void Renew() { isLost = true; }
    Picture Read(); ///< the frame as it stands
    Picture Read(Texture& target); ///< what a camera drew into it

    bool HasWindow() const { return hasWindow; } ///< false when it is drawn for nobody
    SDL_Window* Window() const { return window; }
    /// From a place in the window, counted from its top left as its events tell it, to the phone's pixels.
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
    void Draw(std::shared_ptr<const QuadSheet> sheet) override { handed.push_back(std::move(sheet)); }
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
    glm::ivec2 wanted{0}; ///< the size that the window is to have; none once it had it
    glm::ivec2 deskSize{0}; ///< when it looked last
    uint64_t nextLook = 0; ///< milliseconds
    bool drawing = true;
    bool whole = true; ///< nothing of the last picture can stay
    bool isNew = false; ///< not presented yet
    bool isLost = false; ///< what lay in the graphics memory
    double lastDrawn = 0; ///< seconds, by the frames
    int samples = 1;
    std::shared_ptr<Texture> screen;
    std::unique_ptr<Drawers> drawers;
    float eyeDistance = 0;
    std::shared_ptr<Texture> sheetsPicture;
    std::vector<Camera*> ordered;
    std::vector<std::pair<glm::vec3, glm::mat4>> lastViews; ///< of the cameras, as the eyes saw them
    SheetChanges::Sheets handed; ///< for the next picture
    SheetChanges::Sheets sheets;
    SheetChanges changes;
    std::optional<Color> ground; ///< beneath the sheets; none while cameras see something there
};

} // namespace engine
