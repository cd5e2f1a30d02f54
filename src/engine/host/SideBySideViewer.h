#pragma once

#include "engine/render/Camera.h"
#include "engine/scene/Routine.h"

namespace engine {

/// Renders the scene once for each eye while the simulated phone is in a VR viewer. The main camera follows
/// the user's head. The UI is shown on a surface in the scene. A click presses the button that the user looks at.
class SideBySideViewer {
public:
    static SideBySideViewer& Get();

    // Call Initialize(), then Start() if IsFound() is true. At the end, call Stop(), then Deinitialize().

    Routine Initialize(); ///< waits until the simulated phone is put into a VR viewer
    bool IsInitialized() const { return isInitialized; }
    /// Returns true if the simulated phone has been put into a VR viewer, and the scene has a main camera.
    bool IsFound() const { return isInitialized && Camera::Main(); }
    void Start();
    void Stop(); ///< restores the camera
    void Deinitialize() { isInitialized = false; }

    // Functions for use between Start() and Stop().

    bool IsOn() const { return bool(camera); }
    /// Returns true if the simulated phone was taken out of the VR viewer, which counts as pressing a close button.
    bool IsCloseButtonPressed() const;
    /// Returns true if the simulated phone was put into a VR viewer with another field of view.
    bool HasNewParameters() const;
    void ReloadParameters(); ///< sets the camera's field of view to that of the VR viewer
    /// Rotates the camera with the user's head, and sets the camera's aspect ratio. Call once per frame.
    void UpdateScreen();

    // These functions use the surface that shows the UI. Positions are in pixels of the phone's screen.

    /// Sets the object that shows the UI. The UI fills a square of size 1 around the object's centre.
    void SetSurface(Object& object) { surface = &object; }
    glm::vec2 Aim() const; ///< point that the user looks at; (-1, -1) if it isn't on the surface
    void LookAt(glm::vec2 place);
    /// Rotates the simulated user's head according to the position of the mouse. If the mouse is at the left or right
    /// edge of the screen, the user looks almost backwards.
    void TurnHead(glm::vec2 mouse);

private:
    struct Look {
        bool orthographic;
        float fieldOfView;
        glm::quat rotation;
    };

    Ref<Camera> camera; ///< the main camera between Start() and Stop(), otherwise null
    Ref<Object> surface;
    Look before{}; ///< the camera's settings before Start()
    bool isInitialized = false;
    glm::vec2 lastAim{-1}; ///< position that was last passed to Input::Move()
};

} // namespace engine
