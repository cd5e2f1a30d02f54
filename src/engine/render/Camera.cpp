#include "engine/render/Camera.h"

#include "engine/render/RenderRegistry.h"

#include <glm/gtc/matrix_transform.hpp>

namespace engine {

Camera* Camera::Main() {
    Camera* main = nullptr;
    RenderRegistry::Get().cameras.ForEach([&](Camera& camera) {
        if (!main && !camera.target && camera.IsActiveAndEnabled())
            main = &camera;
    });
    return main;
}

void Camera::OnEnabled() {
    RenderRegistry::Get().cameras.Add(*this);
}

void Camera::OnDisabled() {
    RenderRegistry::Get().cameras.Remove(*this);
}

glm::ivec2 Camera::SizeInPixels() const {
    return target ? glm::ivec2(target->Width(), target->Height()) : RenderRegistry::Get().ScreenSize();
}

float Camera::Aspect() const {
    glm::vec2 size = SizeInPixels();
    return aspect > 0 ? aspect : size.x / size.y;
}

/// Returns half of the view's width and height at this distance from the camera.
glm::vec2 Camera::HalfViewSizeAt(float depth) const {
    float halfHeight = orthographic ? orthographicSize : depth * std::tan(glm::radians(fieldOfView) / 2);
    return {halfHeight * Aspect(), halfHeight};
}

CameraView Camera::View() const {
    CameraView view;
    auto& transform = GetTransform();
    view.position = transform.Position();
    glm::mat3 axes = glm::mat3_cast(transform.Rotation());
    view.right = axes[0];
    view.up = axes[1];
    view.forward = axes[2];
    view.layers = layers;
    glm::vec2 half = glm::max(HalfViewSizeAt(1), glm::vec2(1e-4f));
    float farEnd = std::max(farClip, nearClip + 0.001f);
    glm::mat4 projection = orthographic ? glm::orthoLH_NO(-half.x, half.x, -half.y, half.y, nearClip, farEnd)
                                        : glm::perspectiveLH_NO(2 * std::atan(half.y), half.x / half.y,
                                                                std::max(nearClip, 0.001f), farEnd);
    view.toClip = projection * glm::mat4(glm::transpose(axes));
    view.CalculatePlanes();
    return view;
}

glm::vec3 Camera::WorldToViewport(glm::vec3 point) const {
    auto& transform = GetTransform();
    glm::vec3 seen = glm::inverse(transform.Rotation()) * (point - transform.Position());
    glm::vec2 half = HalfViewSizeAt(seen.z);
    glm::vec2 position = half.y != 0 ? glm::vec2(seen) / half : glm::vec2(0);
    return {position * 0.5f + 0.5f, seen.z};
}

glm::vec3 Camera::ViewportToWorld(glm::vec3 point) const {
    glm::vec2 position = (glm::vec2(point) * 2.f - 1.f) * HalfViewSizeAt(point.z);
    auto& transform = GetTransform();
    return transform.Position() + transform.Rotation() * glm::vec3(position, point.z);
}

glm::vec3 Camera::WorldToScreen(glm::vec3 point) const {
    return WorldToViewport(point) * glm::vec3(SizeInPixels(), 1);
}

glm::vec3 Camera::ScreenToWorld(glm::vec3 point) const {
    return ViewportToWorld(point / glm::vec3(SizeInPixels(), 1));
}

Camera::Ray Camera::ScreenRay(glm::vec2 point) const {
    glm::vec3 from = ScreenToWorld({point, nearClip});
    return {from, glm::normalize(ScreenToWorld({point, nearClip + 1}) - from)};
}

void Camera::Render() {
    RenderRegistry::Get().drawCamera(*this);
}

} // namespace engine
