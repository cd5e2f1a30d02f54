#pragma once

#include "engine/render/CameraView.h"
#include "engine/render/Gpu.h"

namespace engine {

class Camera;
class Light;

/// A shadow map. Each pixel stores the distance from the light to the nearest surface. Everything farther from the
/// light is in shadow.
class SunShadows {
public:
    /// Makes the shadow map cover everything that the camera sees up to the distance `light.shadows`.
    void FitToView(const Light& light, const Camera& camera, const CameraView& view);
    /// Contains all objects that can cast a shadow into the camera's view, even objects outside this view.
    const CameraView& LightView() const { return lightView; }

    /// Draw the shadow casters between Begin() and End(). End() binds the shadow map to a texture unit.
    void Begin();
    void End(int textureUnit);

    /// Returns the matrix that converts positions in the world to positions in the shadow map, which range from 0 to 1.
    /// Subtract the camera's position from a position in the world first.
    glm::mat4 ToShadowMap() const;
    float WorldUnitsPerPixel() const { return worldUnitsPerPixel; } ///< size of a shadow map pixel, in world units

private:
    void MakeShadowMap();

    CameraView lightView;
    float worldUnitsPerPixel = 0;
    GpuObject shadowMap, framebuffer;
    GLint formerFramebuffer = 0;
    std::array<GLint, 4> formerViewport{};
};

} // namespace engine
