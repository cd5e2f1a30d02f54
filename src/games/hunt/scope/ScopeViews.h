#pragma once

#include "engine/render/MeshRenderer.h"
#include "games/hunt/scope/ScopeProgress.h"

namespace games::hunt {

// Components that show the state of the scope. Each changes its own object, or those that it refers to.

/// Moves the crosshair down while the value is below the middle of the target frame, and up while it is above.
class ScopeMover : public game_host::GameComponent {
public:
    engine::Ref<engine::Object> crosshair;

    void OnGameTick(float) override;

private:
    BOOST_DESCRIBE_CLASS(ScopeMover, (GameComponent), (crosshair), (), ())
};

/// Tilts its object from side to side in a loop, but keeps `scope` upright.
class ScopeRotate : public game_host::GameComponent {
public:
    engine::Ref<engine::Object> scope;

    void OnGameEntered() override { StartRoutine(Swing()); }

private:
    engine::Routine Swing();
    engine::Routine Turn(float angle, float duration);

    BOOST_DESCRIBE_CLASS(ScopeRotate, (GameComponent), (scope), (), ())
};

/// Scales its object: largest if the value is in the middle of the target frame, smaller the farther it is away.
class ScopeScaler : public game_host::GameComponent {
public:
    void OnGameTick(float) override;

private:
    BOOST_DESCRIBE_CLASS(ScopeScaler, (GameComponent), (), (), ())
};

/// Shows the texture for the zone in which the value lies.
class ScopeColor : public game_host::GameComponent {
public:
    engine::Ref<engine::Renderer> scopeRenderer;
    engine::TextureRef greenScope, orangeScope, redScope;

    void OnGameTick(float) override;

private:
    BOOST_DESCRIBE_CLASS(ScopeColor, (GameComponent), (scopeRenderer, greenScope, orangeScope, redScope), (), ())
};

/// Shows the whole scope in green when it is fully charged.
class CircleScopeColor : public game_host::GameComponent {
public:
    engine::Ref<engine::Renderer> leftScopeRenderer, rightScopeRenderer, topScopeRenderer, bottomScopeRenderer;
    engine::TextureRef blueScope, greenScope, redScope;

    void OnGameTick(float) override;

private:
    BOOST_DESCRIBE_CLASS(CircleScopeColor, (GameComponent),
                         (leftScopeRenderer, rightScopeRenderer, topScopeRenderer, bottomScopeRenderer, blueScope,
                          greenScope, redScope),
                         (), ())
};

/// Moves two marks towards the centre while the scope charges.
class ScopeProgressView : public game_host::GameComponent {
public:
    engine::Ref<engine::Object> topProgressView, bottomProgressView;

    void OnGameTick(float) override;

private:
    BOOST_DESCRIBE_CLASS(ScopeProgressView, (GameComponent), (topProgressView, bottomProgressView), (), ())
};

/// References to the parts of the round scope, without behaviour.
class CircleScopeView : public engine::Component {
public:
    engine::Ref<engine::Object> baseCircleScope, topCircleScope, bottomCircleScope;

private:
    BOOST_DESCRIBE_CLASS(CircleScopeView, (Component), (baseCircleScope, topCircleScope, bottomCircleScope), (), ())
};

/// References to the zones of the scope, without behaviour.
class ScopeZoneView : public engine::Component {
public:
    engine::Ref<engine::Object> redView, orangeZone, greenView;
    float redSize = 0;

private:
    BOOST_DESCRIBE_CLASS(ScopeZoneView, (Component), (redView, orangeZone, greenView, redSize), (), ())
};

class AllScopeScale : public game_host::GameComponent {
public:
    engine::Ref<engine::Object> scopeRoot;

    void OnGameEntered() override;

private:
    BOOST_DESCRIBE_CLASS(AllScopeScale, (GameComponent), (scopeRoot), (), ())
};

/// Turns scopeObjects towards targetObject.
class ScopeBillboard : public engine::Component {
public:
    std::vector<engine::Ref<engine::Object>> scopeObjects;
    engine::Ref<engine::Object> targetObject;

    void OnFrame(float) override;

private:
    BOOST_DESCRIBE_CLASS(ScopeBillboard, (Component), (scopeObjects, targetObject), (), ())
};

/// Gives the MeshRenderer on its object a triangle, which marks the part of the circle that ScopeRotate doesn't reach.
class TriangleDrawer : public game_host::GameComponent {
public:
    float heightFromCenter = 8;
    float centralAngle = 60; ///< degrees

    void OnGameEntered() override;
    void Draw();

private:
    BOOST_DESCRIBE_CLASS(TriangleDrawer, (GameComponent), (heightFromCenter, centralAngle), (), ())
};

} // namespace games::hunt
