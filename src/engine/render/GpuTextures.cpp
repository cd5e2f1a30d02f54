#include "engine/render/GpuTextures.h"

namespace engine {

GpuTextures::GpuTextures() {
    for (int filter = 0; filter < 3; ++filter)
        for (int wrap = 0; wrap < 2; ++wrap) {
            auto& sampler = samplers[filter][wrap] = GpuObject(GpuObjectKind::Sampler);
            GLint edge = wrap ? GL_REPEAT : GL_CLAMP_TO_EDGE;
            GLint larger = filter ? GL_LINEAR : GL_NEAREST;
            glSamplerParameteri(sampler, GL_TEXTURE_WRAP_S, edge);
            glSamplerParameteri(sampler, GL_TEXTURE_WRAP_T, edge);
            glSamplerParameteri(sampler, GL_TEXTURE_MAG_FILTER, larger);
            glSamplerParameteri(sampler, GL_TEXTURE_MIN_FILTER, filter == 2 ? GL_LINEAR_MIPMAP_LINEAR : larger);
        }
}

void GpuTextures::Bind(int unit, Texture* texture, Texture::Wrap wrap) {
    if (!texture)
        texture = white.get();
    glActiveTexture(GL_TEXTURE0 + unit);
    Prepare(*texture);
    glBindTexture(GL_TEXTURE_2D, texture->gpuData->texture);
    bool repeats = wrap == Texture::Wrap::Repeat || texture->wrap == Texture::Wrap::Repeat;
    bool isTarget = texture->format == Texture::Format::Target;
    auto filter = isTarget ? Texture::Filter::Linear : texture->filter;
    glBindSampler(unit, samplers[int(filter)][repeats]);
}

void GpuTextures::Prepare(Texture& texture) {
    if (texture.format == Texture::Format::Target)
        return PrepareRenderTarget(texture);
    bool isColor = texture.format == Texture::Format::Color;
    GLenum format = isColor ? GL_RGBA : GL_RED;
    if (!texture.gpuData || !texture.gpuData->texture.IsAlive()) {
        texture.gpuData = std::make_unique<Texture::GpuData>();
        glBindTexture(GL_TEXTURE_2D, texture.gpuData->texture);
        int levels = 1;
        while (texture.filter == Texture::Filter::Mipmaps && std::max(texture.width, texture.height) >> levels)
            ++levels;
        glTexStorage2D(GL_TEXTURE_2D, levels, isColor ? GL_RGBA8 : GL_R8, texture.width, texture.height);
        texture.gpuData->hasMipmaps = levels > 1;
        GLint white[] = {GL_ONE, GL_ONE, GL_ONE, GL_RED};
        for (int channel = 0; channel < 4 && !isColor; ++channel)
            glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_SWIZZLE_R + channel, white[channel]);
        texture.firstChangedRow = 0;
        texture.changedRowsEnd = texture.height;
    }
    if (texture.firstChangedRow >= texture.changedRowsEnd)
        return;
    const auto pixels = texture.Pixels();
    glBindTexture(GL_TEXTURE_2D, texture.gpuData->texture);
    glPixelStorei(GL_UNPACK_ALIGNMENT, 1);
    size_t rowBytes = pixels.size() / texture.height;
    glTexSubImage2D(GL_TEXTURE_2D, 0, 0, texture.firstChangedRow, texture.width,
                    texture.changedRowsEnd - texture.firstChangedRow, format, GL_UNSIGNED_BYTE,
                    pixels.data() + rowBytes * texture.firstChangedRow);
    if (texture.gpuData->hasMipmaps)
        GenerateMipmaps(texture, pixels);
    texture.firstChangedRow = texture.height;
    texture.changedRowsEnd = 0;
    texture.FreeRegenerablePixels();
}

/// Computes mipmaps on the CPU, because with software rendering, the first call to glGenerateMipmap() takes a tenth of
/// a second.
void GpuTextures::GenerateMipmaps(const Texture& texture, std::span<const uint8_t> pixels) {
    const int channels = texture.format == Texture::Format::Color ? 4 : 1;
    std::vector<uint8_t> smaller, before;
    int width = texture.width, height = texture.height;
    for (int level = 1; width > 1 || height > 1; ++level) {
        const int newWidth = std::max(width / 2, 1), newHeight = std::max(height / 2, 1);
        const size_t right = width > 1 ? channels : 0, up = height > 1 ? size_t(width) * channels : 0;
        smaller.resize(size_t(newWidth) * newHeight * channels);
        auto* to = smaller.data();
        for (int y = 0; y < newHeight; ++y) {
            auto* from = &pixels[size_t(y) * 2 * width * channels];
            for (int x = 0; x < newWidth; ++x, from += 2 * channels)
                for (int i = 0; i < channels; ++i)
                    *to++ = uint8_t((from[i] + from[i + right] + from[i + up] + from[i + up + right] + 2) / 4);
        }
        glTexSubImage2D(GL_TEXTURE_2D, level, 0, 0, newWidth, newHeight, channels == 4 ? GL_RGBA : GL_RED,
                        GL_UNSIGNED_BYTE, smaller.data());
        before.swap(smaller);
        pixels = before;
        width = newWidth;
        height = newHeight;
    }
}

void GpuTextures::PrepareRenderTarget(Texture& texture) {
    if (texture.gpuData && texture.gpuData->texture.IsAlive())
        return;
    auto& gpu = *(texture.gpuData = std::make_unique<Texture::GpuData>());
    gpu.framebuffer = GpuObject(GpuObjectKind::Framebuffer);
    gpu.depth = GpuObject(GpuObjectKind::Renderbuffer);
    glBindTexture(GL_TEXTURE_2D, gpu.texture);
    glTexStorage2D(GL_TEXTURE_2D, 1, GL_RGBA8, texture.width, texture.height);
    glBindRenderbuffer(GL_RENDERBUFFER, gpu.depth);
    glRenderbufferStorage(GL_RENDERBUFFER, GL_DEPTH_COMPONENT24, texture.width, texture.height);
    GLint before = 0;
    glGetIntegerv(GL_DRAW_FRAMEBUFFER_BINDING, &before);
    glBindFramebuffer(GL_DRAW_FRAMEBUFFER, gpu.framebuffer);
    glFramebufferTexture2D(GL_DRAW_FRAMEBUFFER, GL_COLOR_ATTACHMENT0, GL_TEXTURE_2D, gpu.texture, 0);
    glFramebufferRenderbuffer(GL_DRAW_FRAMEBUFFER, GL_DEPTH_ATTACHMENT, GL_RENDERBUFFER, gpu.depth);
    glClearColor(0, 0, 0, 0);
    glClear(GL_COLOR_BUFFER_BIT | GL_DEPTH_BUFFER_BIT);
    glBindFramebuffer(GL_DRAW_FRAMEBUFFER, GLuint(before));
}

GLuint GpuTextures::Framebuffer(Texture& target) {
    PrepareRenderTarget(target);
    return target.gpuData->framebuffer;
}

void GpuTextures::BindRenderTarget(Texture& target) {
    glBindFramebuffer(GL_FRAMEBUFFER, Framebuffer(target));
    ++target.version;
}

void GpuTextures::CopyScaled(Texture& from, Texture& to) {
    glBindFramebuffer(GL_READ_FRAMEBUFFER, Framebuffer(from));
    glBindFramebuffer(GL_DRAW_FRAMEBUFFER, Framebuffer(to));
    glBlitFramebuffer(0, 0, from.width, from.height, 0, 0, to.width, to.height, GL_COLOR_BUFFER_BIT, GL_LINEAR);
}

void GpuTextures::Read(Texture& target, void* pixels) {
    glBindFramebuffer(GL_READ_FRAMEBUFFER, Framebuffer(target));
    glPixelStorei(GL_PACK_ALIGNMENT, 1);
    glReadPixels(0, 0, target.width, target.height, GL_RGBA, GL_UNSIGNED_BYTE, pixels);
}

} // namespace engine
