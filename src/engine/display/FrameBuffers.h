#pragma once

#include "engine/render/Gpu.h"
#include "engine/render/PixelArea.h"
#include "engine/render/Texture.h"

#include <memory>

namespace engine {

/// The buffers that a frame passes through. Cameras draw to the scene's buffer, which may have fewer pixels than the
/// frame and is then enlarged. The UI is drawn over it:
///
///     buffers.BindScene();
///     … // cameras draw
///     buffers.CopySceneToFrame();
///     buffers.BindFrame();
///     … // the UI is drawn
///     buffers.Finish(area);
class FrameBuffers {
public:
    struct Format {
        glm::ivec2 frameSize{1}; ///< in pixels
        glm::ivec2 sceneSize{1}; ///< must be the same as `frameSize` with multisampling
        bool isMultisampled = false;

        bool operator==(const Format&) const = default;
    };

    explicit FrameBuffers(const Format& format);

    const Format& GetFormat() const { return format; }
    const std::shared_ptr<Texture>& Frame() const { return frame; } ///< the last finished frame

    void BindScene();
    void CopySceneToFrame();
    void BindFrame();
    void Finish(const PixelArea& area); ///< updates this area of Frame()

private:
    void MakeMultisampleBuffer();

    const Format format;
    std::shared_ptr<Texture> frame;
    std::shared_ptr<Texture> scene; ///< the same texture as `frame` if both have the same size
    /// With multisampling, the scene and the UI are drawn here, and Finish() copies the result to `frame`.
    GpuObject multisampleFramebuffer, multisampleColor, multisampleDepth;
};

} // namespace engine
