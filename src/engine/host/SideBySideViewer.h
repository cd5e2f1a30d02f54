#pragma once

#include "engine/render/Camera.h"
#include "engine/scene/Routine.h"

namespace engine {

/// Renders the scene once for each eye while the phone is in a viewer. The main camera follows the user's head. The
/// flat UI moves to a surface in the scene, where the user presses what they look at.
class SideBySideViewer {
public:
    static SideBySideViewer& Get();

    // Call Initialize(), then Start() if IsFound() is true. At the end, call Stop(), then Deinitialize().

    Routine Initialize(); ///< waits until the phone is put into a viewer
    bool IsInitialized() const { return isInitialized; }
    /// Returns true if the phone has been put into a viewer, and there is a main camera.
    bool IsFound() const { return isInitialized && Camera::Main(); }
    void Start();
    void Stop(); ///< restores the camera
    void Deinitialize() { isInitialized = false; }

    // Functions for the time while the viewer is on.

    bool IsOn() const { return bool(camera); }
    bool IsCloseButtonPressed() const; ///< true if the phone was taken out of the viewer
    bool HasNewParameters() const; ///< true if the phone was put into another viewer
    void ReloadParameters(); ///< reads the lenses' field of view again
    void UpdateScreen(); ///< adapts the camera to the phone's screen and the user's head; call in each frame

    // The surface in the scene that shows the UI. Positions on it are in pixels of the phone's screen.

    /// Sets the object that shows the whole UI, in a square of size 1 around its centre.
    void SetSurface(Object& object) { surface = &object; }
    glm::vec2 Aim() const; ///< point that the user looks at; (-1, -1) if it isn't on the surface
    void LookAt(glm::vec2 place);
    /// Turns the user's head according to the mouse's position. At the left and right edge of the screen, the user
    /// looks backwards.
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
    glm::vec2 lastAim{-1}; ///< position that was last passed to Input::Move()
};

} // namespace engine
