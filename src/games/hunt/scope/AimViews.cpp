#include "games/hunt/scope/AimViews.h"

#include "widgets/UiRoot.h"

namespace games::hunt {

using engine::Lerp;

void UIScope::OnFrame(float) {
    const glm::vec3 pixels = MainCamera::Instance()->Get->WorldToScreen(crosshairTarget->transform.Position());
    const auto& screen = *scopeRectTransform->GetObject().GetInSelfOrParents<widgets::UiRoot>();
    scopeRectTransform->GetTransform().SetPosition(screen.ScreenToWorld(glm::vec2(pixels)));
}

void CameraZoomEffect::OnLateFrame(float seconds) {
    if (!IsInGame())
        return;
    float& view = Get<engine::Camera>()->fieldOfView;
    view = Lerp(view, Lerp(defaultFov, finalFov, ScopeProgress::Instance()->PositionNormalize()), seconds * zoomSpeed);
}

void WeaponDisplay::OnLateFrame(float seconds) {
    if (!IsInGame())
        return;
    const float position = ScopeProgress::Instance()->CurrentScopePosition();
    const float roll = rotateCrosshair->transform.Rotation().z;
    auto& view = objectView->transform;
    const glm::vec3 place{roll * position * maxPosition.x, -position * maxPosition.y, 0};
    view.SetLocalPosition(Lerp(view.LocalPosition(), place, seconds * positionSpeed));
    const glm::quat turned = engine::FromEuler({position * maxRotation.y, -roll * position * maxRotation.x, 0});
    view.SetLocalRotation(Lerp(view.LocalRotation(), turned, seconds * rotationSpeed));
}

void WeaponDisplayChangePosition::OnGameEntered() {
    startPosition = GetTransform().LocalPosition();
    GetTransform().SetLocalPosition(TargetPosition());
}

glm::vec3 WeaponDisplayChangePosition::TargetPosition() const {
    return Lerp(startPosition, finalPosition,
                ScopeProgress::Instance()->CurrentProgress() + HuntSettings().WeaponAnimationOffset);
}

void WeaponDisplayChangePosition::OnLateFrame(float seconds) {
    if (IsInGame())
        GetTransform().SetLocalPosition(Lerp(GetTransform().LocalPosition(), TargetPosition(), seconds * aimingSpeed));
}

} // namespace games::hunt
