#pragma once

#include "engine/render/CameraView.h"
#include "engine/render/Gpu.h"

namespace engine {

class Camera;
class Light;

/// A picture of how far a light reaches, taken from where it comes: what lies behind is in shadow.
class SunShadows {
public:
    /// Covers what the camera sees as far as the light's `shadows` says.
    void Aim(const Light& light, const Camera& camera, const CameraView& view);
    /// What the light sees on its way there: also what stands outside the camera's picture throws shadows into it.
    const CameraView& Casters() const { return casters; }

    /// Between the two, solid things are drawn as the light sees them. Ends with the picture bound to a texture unit.
    void Begin();
    void End(int textureUnit);

    /// From places relative to the camera to the picture's own, 0..1.
    glm::mat4 ToPicture() const;
    float PixelSize() const { return pixelSize; } ///< in the world

private:
    void MakePicture();

    CameraView casters;
    float pixelSize = 0;
    GpuObject picture, framebuffer;
    GLint formerFramebuffer = 0;
    std::array<GLint, 4> formerView{};
};

} // namespace engine
