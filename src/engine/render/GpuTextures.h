#pragma once

#include "engine/render/Gpu.h"
#include "engine/render/Texture.h"

namespace engine {

struct Texture::GpuData {
    GpuObject texture{GpuObjectKind::Texture};
    GpuObject framebuffer, depth; ///< only for Format::Target
    bool hasMipmaps = false;
};

/// Uploads textures to the GPU when they are used, and accesses those that cameras draw to.
class GpuTextures {
public:
    GpuTextures();

    /// Binds a texture, or a white pixel if it is null. The texture repeats if its own `wrap` or the parameter is
    /// Wrap::Repeat.
    void Bind(int unit, Texture* texture, Texture::Wrap wrap = Texture::Wrap::Clamp);
    static GLuint Framebuffer(Texture& target);
    static void BindRenderTarget(Texture& target);
    static void CopyScaled(Texture& from, Texture& to); ///< copies the whole image, scaled to the size of `to`
    static void Read(Texture& target, void* pixels); ///< copies the pixels to memory, with four bytes each

private:
    static void Prepare(Texture& texture);
    static void GenerateMipmaps(const Texture& texture, std::span<const uint8_t> pixels);
    static void PrepareRenderTarget(Texture& texture);

    GpuObject samplers[3][2];
    std::shared_ptr<Texture> white = Texture::White();
};

} // namespace engine
