#pragma once

#include "engine/render/CameraView.h"
#include "engine/render/Texture.h"
#include "engine/scene/World.h"

namespace engine {

/// Looks along its object's z. Screen points are pixels from the bottom left, viewport points 0..1; their z is the
/// distance in front of the camera.
class Camera : public Component {
public:
    struct Ray {
        glm::vec3 origin;
        glm::vec3 direction;
    };

    bool orthographic = false;
    float orthographicSize = 5; ///< half the view's height
    float fieldOfView = 60; ///< degrees from bottom to top
    float nearClip = 0.3f;
    float farClip = 1000;
    float aspect = 0; ///< width to height; 0 follows the screen
    Color background{0, 0, 0, 1}; ///< without alpha, it draws over what earlier cameras drew
    Color haze{0}; ///< what lit things fade into with the distance; alpha is the most of it
    glm::vec2 hazeRange{10, 60};
    int order = 0; ///< lower ones draw first
    int layers = -1; ///< a bit for each layer that it shows
    bool gentle = false; ///< what moves in view does so slowly: 30 pictures a second are enough
    std::shared_ptr<Texture> target; ///< draws into this one instead of the screen
    Event<> onRendered;

    /// The first one in the living scenes that is on and draws to the screen.
    static Camera* Main();

    glm::ivec2 PixelSize() const; ///< of what it draws to
    float Aspect() const;
    void ResetAspect() { aspect = 0; }
    CameraView View() const;

    glm::vec3 WorldToViewport(glm::vec3 point) const;
    glm::vec3 ViewportToWorld(glm::vec3 point) const;
    glm::vec3 WorldToScreen(glm::vec3 point) const;
    glm::vec3 ScreenToWorld(glm::vec3 point) const;
    Ray ScreenRay(glm::vec2 point) const;

    /// Draws its picture now, also when it is switched off. Does nothing without a display.
    void Render();

    void OnEnabled() override;
    void OnDisabled() override;

private:
    glm::vec2 HalfSizeAt(float depth) const;

    BOOST_DESCRIBE_CLASS(Camera, (Component),
                         (orthographic, orthographicSize, fieldOfView, nearClip, farClip, aspect, background, haze,
                          hazeRange, order, layers, gentle, onRendered),
                         (), ())
};

} // namespace engine
