#pragma once

#include "engine/render/Camera.h"
#include "engine/scene/Routine.h"

namespace engine {

/// Renders the scene once for each eye while the simulated phone is in a VR viewer. The main camera follows the user's
/// head. The UI is shown on a surface in the scene. A click presses the button that the user is looking at.
class SideBySideViewer {
public:
    static SideBySideViewer& Get();

    // Call Initialize(), then Start() if CanStart() is true. At the end, call Stop(), then Deinitialize().

    Routine Initialize(); ///< waits until the simulated phone is put into a VR viewer
    bool IsInitialized() const { return isInitialized; }
    /// Returns true if Initialize() has ended and the scene has a main camera.
    bool CanStart() const { return isInitialized && Camera::Main(); }
    void Start();
    void Stop(); ///< restores the camera
    void Deinitialize() { isInitialized = false; }

    bool IsOn() const { return bool(camera); } ///< true between Start() and Stop()
    /// Returns true if the simulated phone was taken out of the VR viewer after Start(). This counts as pressing a
    /// close button.
    bool IsCloseButtonPressed() const;
    /// Returns true if the VR viewer's field of view differs from the camera's. Always false if IsOn() is false.
    bool HasNewFieldOfView() const;
    /// Sets the camera's field of view to that of the VR viewer. Call only if IsOn() is true.
    void ApplyFieldOfView();
    /// Rotates the camera with the user's head, and sets the camera's aspect ratio. Call once per frame.
    void UpdateCamera();

    /// Sets the scene object that shows the UI. The UI fills a unit square around the object's centre.
    void SetUiSurface(Object& object) { uiSurface = &object; }
    /// Returns the UI position that the user is looking at, in pixels, or (-1, -1) if the user is looking elsewhere.
    glm::vec2 GazePosition() const;
    void LookAt(glm::vec2 position); ///< rotates the simulated user's head towards a UI position, in pixels
    /// Rotates the simulated user's head according to the position of the mouse, in pixels. If the mouse is at the left
    /// or right edge of the simulated phone's screen, the user looks almost backwards.
    void RotateHeadToMouse(glm::vec2 mousePosition);

private:
    struct CameraSettings {
        bool orthographic;
        float fieldOfView;
        glm::quat rotation;
    };

    Ref<Camera> camera; ///< the main camera between Start() and Stop(), otherwise null
    Ref<Object> uiSurface;
    CameraSettings savedSettings{}; ///< settings before Start()
    bool isInitialized = false;
    glm::vec2 lastGazePosition{-1}; ///< last position passed to Input::Move()
};

} // namespace engine
