#pragma once

#include "engine/render/Camera.h"
#include "engine/scene/Routine.h"

namespace engine {

/// Renders the scene once for each eye while the phone is in a viewer. The main camera follows the user's head. The
/// flat UI moves to a surface in the scene, where the user presses what they look at.
class SideBySideViewer {
public:
    static SideBySideViewer& Get();

    // Call Initialize(), then Start() if IsFound(); at the end Stop(), then Deinitialize().

    Routine Initialize(); ///< waits until the phone is put into a viewer
    bool IsInitialized() const { return isInitialized; }
    /// True after the phone was put into a viewer, if there is a main camera.
    bool IsFound() const { return isInitialized && Camera::Main(); }
    void Start();
    void Stop(); ///< restores the camera
    void Deinitialize() { isInitialized = false; }

    // The viewer, while it is on.

    bool IsOn() const { return bool(camera); }
    bool IsCloseButtonPressed() const; ///< the phone was taken out of the viewer
    bool HasNewParameters() const; ///< the phone was put into another viewer
    void ReloadParameters(); ///< of the lenses
    void UpdateScreen(); ///< call in each frame; follows the phone's screen and the user's head

    // The point on the UI surface that the user looks at, in pixels of the phone's screen.

    /// Shows the whole UI in a square of size 1 around the object's centre.
    void SetSurface(Object& object) { surface = &object; }
    glm::vec2 Aim() const; ///< (-1, -1) if the user doesn't look at the surface
    void LookAt(glm::vec2 place);
    /// Turns the user's head by the mouse's position. At the side edges, the user looks backwards.
    void TurnHead(glm::vec2 mouse);

private:
    struct Look {
        bool orthographic;
        float fieldOfView;
        glm::quat rotation;
    };

    Ref<Camera> camera; ///< follows the head; null while the viewer is off
    Ref<Object> surface;
    Look before{}; ///< the camera's settings before Start()
    bool isInitialized = false;
    glm::vec2 lastAim{-1}; ///< as last passed to Input::Move()
};

} // namespace engine
