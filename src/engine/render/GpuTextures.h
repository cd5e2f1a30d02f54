#pragma once

#include "engine/render/Gpu.h"
#include "engine/render/Texture.h"

namespace engine {

struct Texture::OnGpu {
    GpuObject texture{GpuKind::Texture};
    GpuObject framebuffer, depth; ///< of a target
    bool hasMipmaps = false;
};

/// Brings textures to the graphics memory when they are used.
class GpuTextures {
public:
    GpuTextures();

    /// None binds a white pixel. Repeats when either the texture or the caller says so.
    void Bind(int unit, Texture* texture, Texture::Wrap wrap = Texture::Wrap::Clamp);
    static GLuint Framebuffer(Texture& target);
    static void DrawInto(Texture& target); ///< from now on

private:
    static void Prepare(Texture& texture);
    static void UploadMipmaps(const Texture& texture, std::span<const uint8_t> pixels);
    static void PrepareTarget(Texture& texture);

    GpuObject samplers[3][2];
    std::shared_ptr<Texture> white = Texture::White();
};

} // namespace engine
