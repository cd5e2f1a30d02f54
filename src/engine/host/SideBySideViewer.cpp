#include "engine/host/SideBySideViewer.h"

#include "engine/display/Display.h"
#include "engine/host/Input.h"
#include "engine/host/Phone.h"
#include "engine/render/RenderRegistry.h"

namespace engine {

static constexpr float eyeDistance = 0.064f; ///< distance between the user's eyes in metres
static constexpr glm::vec2 nowhere{-1};

SideBySideViewer& SideBySideViewer::Get() {
    static auto* viewer = new SideBySideViewer;
    return *viewer;
}

Routine SideBySideViewer::Initialize() {
    while (!Phone::Get().IsInVrViewer())
        co_await NextFrame();
    isInitialized = true;
}

void SideBySideViewer::Start() {
    camera = Camera::Main();
    savedSettings = {camera->orthographic, camera->fieldOfView, camera->GetTransform().Rotation()};
    camera->orthographic = false;
    Phone::Get().headAngles = {0, 0};
    if (auto* display = Display::Get())
        display->SetStereoEyeSeparation(eyeDistance);
    ApplyFieldOfView();
    UpdateCamera();
}

void SideBySideViewer::Stop() {
    if (auto* display = Display::Get())
        display->SetStereoEyeSeparation(0);
    if (!camera)
        return;
    camera->orthographic = savedSettings.orthographic;
    camera->fieldOfView = savedSettings.fieldOfView;
    camera->ResetAspect();
    camera->GetTransform().SetRotation(savedSettings.rotation);
    camera = nullptr;
}

bool SideBySideViewer::IsCloseButtonPressed() const {
    return IsOn() && !Phone::Get().IsInVrViewer();
}

bool SideBySideViewer::HasNewFieldOfView() const {
    return IsOn() && !IsCloseButtonPressed() && Phone::Get().VrFieldOfView() != camera->fieldOfView;
}

void SideBySideViewer::ApplyFieldOfView() {
    camera->fieldOfView = Phone::Get().VrFieldOfView();
}

void SideBySideViewer::UpdateCamera() {
    if (!IsOn())
        return;
    const glm::vec2 screen = Phone::Get().ScreenSize(), head = Phone::Get().headAngles;
    camera->aspect = screen.x / 2 / screen.y;
    camera->GetTransform().SetRotation(savedSettings.rotation * FromEuler({-head.y, head.x, 0}));
    if (const auto aim = GazePosition(); aim != std::exchange(lastGazePosition, aim))
        Input::Get().Move(0, aim);
}

/// Calculates where the user's line of sight meets the surface that shows the UI.
glm::vec2 SideBySideViewer::GazePosition() const {
    if (!IsOn() || !uiSurface)
        return nowhere;
    auto& transform = uiSurface->transform;
    const glm::vec3 eye = transform.PointToLocal(camera->GetTransform().Position());
    const glm::vec3 ahead =
        transform.PointToLocal(camera->GetTransform().Position() + camera->GetTransform().Forward());
    const glm::vec3 way = ahead - eye;
    if (way.z * eye.z >= 0)
        return nowhere;
    const glm::vec2 position = glm::vec2(eye - way * (eye.z / way.z)) + 0.5f;
    return Rect{{0, 0}, {1, 1}}.Contains(position) ? position * glm::vec2(Phone::Get().ScreenSize()) : nowhere;
}

void SideBySideViewer::LookAt(glm::vec2 position) {
    if (!IsOn() || !uiSurface)
        return;
    const glm::vec2 part = position / glm::vec2(Phone::Get().ScreenSize()) - 0.5f;
    const glm::vec3 way = glm::inverse(savedSettings.rotation) *
                          (uiSurface->transform.PointToWorld({part, 0}) - camera->GetTransform().Position());
    Phone::Get().headAngles =
        glm::degrees(glm::vec2(std::atan2(way.x, way.z), std::atan2(way.y, std::hypot(way.x, way.z))));
    UpdateCamera();
}

void SideBySideViewer::RotateHeadToMouse(glm::vec2 mousePosition) {
    constexpr glm::vec2 maxAngles{170, 80}; // horizontal and vertical, in degrees
    const glm::vec2 part = glm::clamp(mousePosition / glm::vec2(Phone::Get().ScreenSize()) * 2.f - 1.f, -1.f, 1.f);
    // If the mouse is near the centre of the screen, the user looks straight ahead, where the UI is. Turn the head more
    // slowly there, so that the user can aim at small buttons.
    Phone::Get().headAngles = part * (0.4f + 0.6f * part * part) * maxAngles;
}

} // namespace engine
