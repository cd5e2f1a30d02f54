#pragma once

#include "engine/render/CameraView.h"
#include "engine/render/Texture.h"
#include "engine/scene/World.h"

namespace engine {

/// Renders the scene as seen from its object, looking along the object's z axis. Screen positions are in pixels from
/// the bottom left, and viewport positions are from 0 to 1. The z of both is the distance in front of the camera.
class Camera : public Component {
public:
    struct Ray {
        glm::vec3 origin;
        glm::vec3 direction;
    };

    bool orthographic = false;
    float orthographicSize = 5; ///< half of the view's height, in world units
    float fieldOfView = 60; ///< vertical angle of view, in degrees
    float nearClip = 0.3f;
    float farClip = 1000;
    float aspect = 0; ///< width / height of the view; 0 uses the aspect ratio of the render target or screen
    Color background{0, 0, 0, 1}; ///< if its alpha is 0, the camera draws over the image of earlier cameras
    Color haze{0}; ///< colour of the distance fog on lit surfaces; its alpha is the maximum strength
    glm::vec2 hazeRange{10, 60};
    int order = 0; ///< cameras with a lower order draw first
    int layers = -1; ///< bit mask of the layers that the camera shows
    bool allowsHalfFrameRate = false; ///< set this if everything in view moves slowly enough for 30 frames per second
    std::shared_ptr<Texture> target; ///< texture to draw to; if null, the camera draws to the screen

    /// Returns the first enabled camera that draws to the screen, or null.
    static Camera* Main();

    glm::ivec2 SizeInPixels() const; ///< size of the render target, or of the screen if there is none
    float Aspect() const;
    void ResetAspect() { aspect = 0; }
    CameraView View() const;

    glm::vec3 WorldToViewport(glm::vec3 point) const;
    glm::vec3 ViewportToWorld(glm::vec3 point) const;
    glm::vec3 WorldToScreen(glm::vec3 point) const;
    glm::vec3 ScreenToWorld(glm::vec3 point) const;
    Ray ScreenRay(glm::vec2 point) const;

    /// Renders immediately, even if the camera is disabled. Does nothing if no Display exists.
    void Render();

    void OnEnabled() override;
    void OnDisabled() override;

private:
    glm::vec2 HalfViewSizeAt(float depth) const;

    BOOST_DESCRIBE_CLASS(Camera, (Component),
                         (orthographic, orthographicSize, fieldOfView, nearClip, farClip, aspect, background, haze,
                          hazeRange, order, layers, allowsHalfFrameRate),
                         (), ())
};

} // namespace engine
