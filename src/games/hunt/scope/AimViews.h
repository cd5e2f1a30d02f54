#pragma once

#include "games/hunt/scope/MainCamera.h"
#include "games/hunt/scope/ScopeProgress.h"
#include "widgets/Widget.h"

namespace games::hunt {

/// Keeps the crosshair widget over its target in the 3D scene.
class UIScope : public engine::Component {
public:
    engine::Ref<engine::Object> crosshairTarget;
    engine::Ref<widgets::Widget> scopeRectTransform;

    void OnFrame(float) override;

private:
    BOOST_DESCRIBE_CLASS(UIScope, (Component), (crosshairTarget, scopeRectTransform), (), ())
};

/// Zooms the camera in as the player's value approaches the middle of the range that it must reach.
class CameraZoomEffect : public game_host::GameComponent {
public:
    float finalFov = 40; ///< smallest field of view in degrees
    float zoomSpeed = 1; ///< smoothing rate of the zoom, per second; larger values are faster

    void OnGameEntered() override { defaultFov = Get<engine::Camera>()->fieldOfView; }
    void OnLateFrame(float seconds) override;

private:
    float defaultFov = 0;

    BOOST_DESCRIBE_CLASS(CameraZoomEffect, (GameComponent), (finalFov, zoomSpeed), (), ())
};

/// Makes the weapon sway with the crosshair.
class WeaponDisplay : public game_host::GameComponent {
public:
    float positionSpeed = 3, rotationSpeed = 3; ///< smoothing rates, per second; larger values are faster
    glm::vec2 maxPosition{0.1f}, maxRotation{5};
    engine::Ref<engine::Object> objectView, rotateCrosshair;

    void OnLateFrame(float seconds) override;

private:
    BOOST_DESCRIBE_CLASS(WeaponDisplay, (GameComponent),
                         (positionSpeed, rotationSpeed, maxPosition, maxRotation, objectView, rotateCrosshair), (), ())
};

/// Raises the weapon while the player charges a shot.
class WeaponDisplayChangePosition : public game_host::GameComponent {
public:
    glm::vec3 finalPosition{0};
    float aimingSpeed = 3; ///< smoothing rate of the movement, per second; larger values are faster

    void OnGameEntered() override;
    void OnLateFrame(float seconds) override;

private:
    glm::vec3 TargetPosition() const;

    glm::vec3 startPosition{0};

    BOOST_DESCRIBE_CLASS(WeaponDisplayChangePosition, (GameComponent), (finalPosition, aimingSpeed), (), ())
};

} // namespace games::hunt
