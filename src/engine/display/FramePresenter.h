#pragma once

#include "engine/display/ApplicationWindow.h"
#include "engine/display/SharedFrame.h"
#include "engine/render/Texture.h"

#include <memory>
#include <optional>
#include <vector>

namespace engine {

/// Shows frames in a window. A GPU does this itself. With software rendering on X11, a SharedFrame is faster.
class FramePresenter {
public:
    explicit FramePresenter(const ApplicationWindow& window) : window(window) {}

    /// Shows the frame in the part of the window for the simulated phone's screen, and makes the rest black.
    void Show(const std::shared_ptr<Texture>& frame);

private:
    bool TryShare(std::shared_ptr<Texture> frame);
    void PresentWithGl(Texture& frame) const;

    const ApplicationWindow& window;
    std::optional<SharedFrame> sharedFrame; ///< nullopt until TryShare() is first called
    std::vector<uint32_t> framePixels; ///< for TryShare(), which would otherwise allocate them in each frame
};

} // namespace engine
