#include "engine/render/SunShadows.h"

#include "engine/render/Camera.h"
#include "engine/render/Light.h"

#include <glm/gtc/matrix_transform.hpp>

namespace engine {

static constexpr int shadowMapSize = 1024;
/// Maximum distance at which objects outside the camera's view still cast shadows into it. The distance is measured
/// from the centre of the sphere that contains the visible area, as a multiple of the sphere's radius.
static constexpr float maxCasterDistanceFactor = 4;

namespace {

struct Sphere {
    float distance; ///< distance from the camera to the sphere's centre
    float radius;
};

/// Returns the smallest sphere that contains everything that the camera can see up to this distance. Its radius doesn't
/// change when the camera rotates.
Sphere VisibleAreaSphere(const Camera& camera, float depth) {
    float upright = camera.orthographic ? camera.orthographicSize : std::tan(glm::radians(camera.fieldOfView) / 2);
    float corner = upright * std::hypot(camera.Aspect(), 1.f);
    if (camera.orthographic)
        return {depth / 2, std::hypot(corner, depth / 2)};
    if (corner >= 1)
        return {depth, depth * corner};
    float radius = depth * (1 + corner * corner) / 2;
    return {radius, radius};
}

} // namespace

void SunShadows::FitToView(const Light& light, const Camera& camera, const CameraView& view) {
    Sphere sphere = VisibleAreaSphere(camera, light.shadows);
    worldUnitsPerPixel = 2 * sphere.radius / shadowMapSize;
    glm::mat3 axes = glm::mat3_cast(light.GetTransform().Rotation());
    glm::vec3 middle = view.position + view.forward * sphere.distance;
    lightView.position = view.position;
    lightView.layers = view.layers;
    lightView.toClip = glm::mat4(1);
    for (int axis = 0; axis < 3; ++axis) {
        // Move the shadow map only by whole pixels, so that shadow edges don't flicker when the camera moves.
        float position = std::round(glm::dot(middle, axes[axis]) / worldUnitsPerPixel) * worldUnitsPerPixel;
        position -= glm::dot(view.position, axes[axis]);
        float half = sphere.radius;
        if (axis == 2) {
            position -= sphere.radius * (maxCasterDistanceFactor - 1) / 2;
            half *= (maxCasterDistanceFactor + 1) / 2;
        }
        for (int i = 0; i < 3; ++i)
            lightView.toClip[i][axis] = axes[axis][i] / half;
        lightView.toClip[3][axis] = -position / half;
    }
    lightView.CalculatePlanes();
}

glm::mat4 SunShadows::ToShadowMap() const {
    return glm::translate(glm::mat4(1), glm::vec3(0.5f)) * glm::scale(glm::mat4(1), glm::vec3(0.5f)) * lightView.toClip;
}

void SunShadows::MakeShadowMap() {
    shadowMap = GpuObject(GpuObjectKind::Texture);
    framebuffer = GpuObject(GpuObjectKind::Framebuffer);
    glBindTexture(GL_TEXTURE_2D, shadowMap);
    glTexStorage2D(GL_TEXTURE_2D, 1, GL_DEPTH_COMPONENT24, shadowMapSize, shadowMapSize);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_COMPARE_MODE, GL_COMPARE_REF_TO_TEXTURE);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MIN_FILTER, GL_LINEAR); // softens shadow edges
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MAG_FILTER, GL_LINEAR);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_S, GL_CLAMP_TO_EDGE);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_T, GL_CLAMP_TO_EDGE);
    glBindFramebuffer(GL_FRAMEBUFFER, framebuffer);
    glFramebufferTexture2D(GL_FRAMEBUFFER, GL_DEPTH_ATTACHMENT, GL_TEXTURE_2D, shadowMap, 0);
}

void SunShadows::Begin() {
    glGetIntegerv(GL_DRAW_FRAMEBUFFER_BINDING, &formerFramebuffer);
    glGetIntegerv(GL_VIEWPORT, formerViewport.data());
    glActiveTexture(GL_TEXTURE0);
    if (!shadowMap.IsAlive())
        MakeShadowMap();
    glBindFramebuffer(GL_FRAMEBUFFER, framebuffer);
    glViewport(0, 0, shadowMapSize, shadowMapSize);
    glEnable(GL_DEPTH_TEST);
    glDepthFunc(GL_LEQUAL);
    glDisable(GL_BLEND);
    glClear(GL_DEPTH_BUFFER_BIT);
}

void SunShadows::End(int textureUnit) {
    glBindFramebuffer(GL_FRAMEBUFFER, GLuint(formerFramebuffer));
    glViewport(formerViewport[0], formerViewport[1], formerViewport[2], formerViewport[3]);
    glActiveTexture(GL_TEXTURE0 + GLenum(textureUnit));
    glBindTexture(GL_TEXTURE_2D, shadowMap);
    glBindSampler(GLuint(textureUnit), 0);
}

} // namespace engine
