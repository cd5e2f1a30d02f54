#include "engine/display/FrameBuffers.h"

#include "engine/render/GpuTextures.h"

namespace engine {

FrameBuffers::FrameBuffers(const Format& format) : format(format) {
    const auto makeTarget = [](glm::ivec2 size) {
        return std::make_shared<Texture>(size.x, size.y, Texture::Format::Target);
    };
    frame = makeTarget(format.frameSize);
    scene = format.sceneSize == format.frameSize ? frame : makeTarget(format.sceneSize);
    if (format.isMultisampled)
        MakeMultisampleBuffer();
}

void FrameBuffers::MakeMultisampleBuffer() {
    constexpr int sampleCount = 4;
    multisampleFramebuffer = GpuObject(GpuObjectKind::Framebuffer);
    multisampleColor = GpuObject(GpuObjectKind::Renderbuffer);
    multisampleDepth = GpuObject(GpuObjectKind::Renderbuffer);
    glBindFramebuffer(GL_FRAMEBUFFER, multisampleFramebuffer);
    const auto attach = [&](GLuint buffer, GLenum pixelFormat, GLenum attachment) {
        glBindRenderbuffer(GL_RENDERBUFFER, buffer);
        glRenderbufferStorageMultisample(GL_RENDERBUFFER, sampleCount, pixelFormat, frame->Width(), frame->Height());
        glFramebufferRenderbuffer(GL_FRAMEBUFFER, attachment, GL_RENDERBUFFER, buffer);
    };
    attach(multisampleColor, GL_RGBA8, GL_COLOR_ATTACHMENT0);
    attach(multisampleDepth, GL_DEPTH_COMPONENT24, GL_DEPTH_ATTACHMENT);
}

void FrameBuffers::BindScene() {
    glBindFramebuffer(GL_FRAMEBUFFER,
                      format.isMultisampled ? GLuint(multisampleFramebuffer) : GpuTextures::Framebuffer(*scene));
}

void FrameBuffers::CopySceneToFrame() {
    if (scene != frame)
        GpuTextures::CopyScaled(*scene, *frame);
}

void FrameBuffers::BindFrame() {
    glBindFramebuffer(GL_FRAMEBUFFER,
                      format.isMultisampled ? GLuint(multisampleFramebuffer) : GpuTextures::Framebuffer(*frame));
}

void FrameBuffers::Finish(const PixelArea& area) {
    if (!format.isMultisampled)
        return;
    glBindFramebuffer(GL_READ_FRAMEBUFFER, multisampleFramebuffer);
    glBindFramebuffer(GL_DRAW_FRAMEBUFFER, GpuTextures::Framebuffer(*frame));
    const auto &min = area.min, &max = area.max;
    glBlitFramebuffer(min.x, min.y, max.x, max.y, min.x, min.y, max.x, max.y, GL_COLOR_BUFFER_BIT, GL_NEAREST);
}

} // namespace engine
