#pragma once

#include "engine/render/Camera.h"
#include "engine/scene/Routine.h"

namespace engine {

/// Shows the scene twice, one picture for each eye, while the phone is in a viewer. The main camera becomes the
/// person's head. What lies flat over the scene is out of place there: a surface in the scene takes it, and the person
/// presses what they look at.
class SideBySideViewer {
public:
    static SideBySideViewer& Get();

    // The mode. Search, then start what was found; stop, then forget it.

    Routine Initialize(); ///< waits until the phone is put into a viewer
    bool IsInitialized() const { return isInitialized; }
    bool IsFound() const { return isInitialized && Camera::Main(); } ///< and there is somebody to look through it
    void Start();
    void Stop(); ///< the camera is as it was before
    void Deinitialize() { isInitialized = false; }

    // The viewer, while it is on.

    bool IsOn() const { return bool(camera); }
    bool IsCloseButtonPressed() const; ///< the phone was taken out
    bool HasNewParameters() const; ///< it was put into another one
    void ReloadParameters(); ///< of the lenses
    void UpdateScreen(); ///< each frame: follows the phone's screen and the head

    // What the person looks at, on the surface with the flat picture. Places are pixels of the phone's screen.

    void SetSurface(Object& object) { surface = &object; } ///< its rectangle, 1 wide and high, has the whole picture
    glm::vec2 Aim() const; ///< outside the screen for what is beside the surface, or behind the person
    void LookAt(glm::vec2 place);
    void TurnHead(glm::vec2 mouse); ///< at the screen's edges one looks back

private:
    struct Look {
        bool orthographic;
        float fieldOfView;
        glm::quat rotation;
    };

    Ref<Camera> camera; ///< the head
    Ref<Object> surface;
    Look before{}; ///< of the camera
    bool isInitialized = false;
    glm::vec2 lastAim{-1}; ///< as the widgets were told
};

} // namespace engine
