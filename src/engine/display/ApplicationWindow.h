#pragma once

#include "engine/display/WindowPlacement.h"
#include "engine/render/Canvas.h"

#include <optional>
#include <string>

namespace engine {

/// The window that shows the simulated phone's screen, and the GPU context that draws to it. On a computer without a
/// desktop, there is only the context. At most one ApplicationWindow exists.
class ApplicationWindow {
public:
    /// Opens the window. Waits until a monitor is on. Throws std::runtime_error if no graphics driver supports
    /// OpenGL ES 3.1.
    ApplicationWindow(const std::string& title, glm::ivec2 phoneSize);
    ~ApplicationWindow();
    ApplicationWindow(const ApplicationWindow&) = delete;

    SDL_Window* Get() const { return window; }
    bool IsOffscreen() const { return isOffscreen; }
    /// Returns true if there is no suitable GPU, so that the processor needs time for each pixel.
    bool IsRenderedInSoftware() const { return isRenderedInSoftware; }
    /// Replaces a lost GPU context. All GPU data becomes invalid, and is uploaded again when it is next used. Returns
    /// false if this isn't possible yet.
    bool TryReplaceContext();

    glm::ivec2 PhoneSize() const { return phoneSize; } ///< size of the simulated phone's screen in pixels
    void SetPhoneSize(glm::ivec2 pixels); ///< also resizes the window; call it when the simulated phone rotates
    WindowPlacement* Placement() { return placement ? &*placement : nullptr; } ///< null if drawing offscreen

    glm::ivec2 Size() const; ///< in pixels
    /// Returns the part of the window that shows the simulated phone's screen, in pixels from the bottom left.
    PixelArea PhoneArea() const;
    /// Converts a position in the window, measured from the top left, to pixels of the simulated phone's screen,
    /// measured from the bottom left.
    glm::vec2 ToPhone(glm::vec2 position) const;

private:
    void Open(const std::string& title);
    void Show();
    Rect PhoneRect(glm::vec2 windowSize) const;

    glm::ivec2 phoneSize;
    SDL_Window* window = nullptr;
    void* context = nullptr;
    bool isOffscreen = false;
    bool isRenderedInSoftware = false;
    std::optional<WindowPlacement> placement;
};

} // namespace engine
