#pragma once

#include "games/hunt/scope/MainCamera.h"
#include "games/hunt/scope/ScopeProgress.h"
#include "widgets/Widget.h"

namespace games::hunt {

/// Keeps the crosshair on the screen over its mark in the world.
class UIScope : public engine::Component {
public:
    engine::Ref<engine::Object> crosshairTarget;
    engine::Ref<widgets::Widget> scopeRectTransform;

    void OnFrame(float) override;

private:
    BOOST_DESCRIBE_CLASS(UIScope, (Component), (crosshairTarget, scopeRectTransform), (), ())
};

/// Comes nearer, the closer the value is to the frame's middle.
class CameraZoomEffect : public game_host::GameComponent {
public:
    float finalFov = 40; ///< degrees
    float zoomSpeed = 1; ///< a second

    void OnGameEntered() override { defaultFov = Get<engine::Camera>()->fieldOfView; }
    void OnLateFrame(float seconds) override;

private:
    float defaultFov = 0;

    BOOST_DESCRIBE_CLASS(CameraZoomEffect, (GameComponent), (finalFov, zoomSpeed), (), ())
};

/// The weapon sways with the crosshair.
class WeaponDisplay : public game_host::GameComponent {
public:
    float positionSpeed = 3, rotationSpeed = 3; ///< a second
    glm::vec2 maxPosition{0.1f}, maxRotation{5};
    engine::Ref<engine::Object> objectView, rotateCrosshair;

    void OnLateFrame(float seconds) override;

private:
    BOOST_DESCRIBE_CLASS(WeaponDisplay, (GameComponent),
                         (positionSpeed, rotationSpeed, maxPosition, maxRotation, objectView, rotateCrosshair), (), ())
};

/// The weapon rises while the scope charges.
class WeaponDisplayChangePosition : public game_host::GameComponent {
public:
    glm::vec3 finalPosition{0};
    float aimingSpeed = 3; ///< a second

    void OnGameEntered() override;
    void OnLateFrame(float seconds) override;

private:
    glm::vec3 Goal() const;

    glm::vec3 startPosition{0};

    BOOST_DESCRIBE_CLASS(WeaponDisplayChangePosition, (GameComponent), (finalPosition, aimingSpeed), (), ())
};

} // namespace games::hunt
