#include "engine/display/FramePresenter.h"

#include "engine/display/DisplayServer.h"
#include "engine/render/GpuTextures.h"

#include <SDL2/SDL.h>

#include <algorithm>
#include <span>

namespace engine {

void FramePresenter::Show(const std::shared_ptr<Texture>& frame) {
    if (!window.IsRenderedInSoftware() || !TryShare(frame))
        PresentWithGl(*frame);
}

/// Copies the frame to this area of the window, and makes the rest black. The frame's rows start at the bottom, the
/// window's at the top.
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
bool FramePresenter::TryShare(std::shared_ptr<Texture> frame) {
    const glm::ivec2 windowSize = window.Size();
    if (!sharedFrame || sharedFrame->Size() != windowSize)
        sharedFrame.emplace(window.Get(), windowSize);
    const auto pixels = sharedFrame->Pixels();
    if (pixels.empty())
        return false;
    const PixelArea area = window.PhoneArea();
    const glm::ivec2 size = area.Size();
    if (glm::vec2(size) != frame->Size()) { // the window was resized since the frame was drawn
        const auto scaled = std::make_shared<Texture>(size.x, size.y, Texture::Format::Target);
        GpuTextures::CopyScaled(*frame, *scaled);
        frame = scaled;
    }
    framePixels.resize(size_t(size.x) * size_t(size.y));
    GpuTextures::Read(*frame, framePixels.data());
    CopyFrame(framePixels, area, pixels, windowSize);
    sharedFrame->Show();
    return true;
}

void FramePresenter::PresentWithGl(Texture& frame) const {
    const PixelArea area = window.PhoneArea();
    glBindFramebuffer(GL_READ_FRAMEBUFFER, GpuTextures::Framebuffer(frame));
    glBindFramebuffer(GL_DRAW_FRAMEBUFFER, 0);
    glClearColor(0, 0, 0, 1);
    glClear(GL_COLOR_BUFFER_BIT);
    glBlitFramebuffer(0, 0, frame.Width(), frame.Height(), area.min.x, area.min.y, area.max.x, area.max.y,
                      GL_COLOR_BUFFER_BIT, GL_LINEAR);
    // Wait here until the frame is rendered. Otherwise, SDL_GL_SwapWindow() would wait, and hang if the X server exited
    // in the meantime. This is only necessary with software rendering, which is slow.
    if (window.IsRenderedInSoftware())
        glFinish();
    if (IsDisplayServerAvailable(window.Get())) // the X server may have exited since the frame was drawn
        SDL_GL_SwapWindow(window.Get());
}

} // namespace engine
