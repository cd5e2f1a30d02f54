#pragma once

#include "engine/render/MeshRenderer.h"
#include "games/hunt/scope/ScopeProgress.h"

namespace games::hunt {

// Each shows one thing of the scope with its own object, or with those that it names.

/// The crosshair sinks while the value is below the frame's middle, and rises above it.
class ScopeMover : public game_host::GameComponent {
public:
    engine::Ref<engine::Object> crosshair;

    void OnGameFrame(float) override;

private:
    BOOST_DESCRIBE_CLASS(ScopeMover, (GameComponent), (crosshair), (), ())
};

/// Rolls from side to side without end; `scope` stays upright.
class ScopeRotate : public game_host::GameComponent {
public:
    engine::Ref<engine::Object> scope;

    void OnGameEntered() override { StartRoutine(Swing()); }

private:
    engine::Routine Swing();
    engine::Routine Turn(float angle, float duration);

    BOOST_DESCRIBE_CLASS(ScopeRotate, (GameComponent), (scope), (), ())
};

/// Large in the frame's middle, small at the scope's edge.
class ScopeScaler : public game_host::GameComponent {
public:
    void OnGameFrame(float) override;

private:
    BOOST_DESCRIBE_CLASS(ScopeScaler, (GameComponent), (), (), ())
};

/// A picture for each zone of the value.
class ScopeColor : public game_host::GameComponent {
public:
    engine::Ref<engine::Visual> scopeRenderer;
    engine::TextureRef greenScope, orangeScope, redScope;

    void OnGameFrame(float) override;

private:
    BOOST_DESCRIBE_CLASS(ScopeColor, (GameComponent), (scopeRenderer, greenScope, orangeScope, redScope), (), ())
};

/// Green all round once it is full.
class CircleScopeColor : public game_host::GameComponent {
public:
    engine::Ref<engine::Visual> leftScopeRenderer, rightScopeRenderer, topScopeRenderer, bottomScopeRenderer;
    engine::TextureRef blueScope, greenScope, redScope;

    void OnGameFrame(float) override;

private:
    BOOST_DESCRIBE_CLASS(CircleScopeColor, (GameComponent),
                         (leftScopeRenderer, rightScopeRenderer, topScopeRenderer, bottomScopeRenderer, blueScope,
                          greenScope, redScope),
                         (), ())
};

/// Two marks that close in on the middle while it charges.
class ScopeProgressView : public game_host::GameComponent {
public:
    engine::Ref<engine::Object> topProgressView, bottomProgressView;

    void OnGameFrame(float) override;

private:
    BOOST_DESCRIBE_CLASS(ScopeProgressView, (GameComponent), (topProgressView, bottomProgressView), (), ())
};

/// Names the parts of the round scope; they show themselves.
class CircleScopeView : public engine::Component {
public:
    engine::Ref<engine::Object> baseCircleScope, topCircleScope, bottomCircleScope;

private:
    BOOST_DESCRIBE_CLASS(CircleScopeView, (Component), (baseCircleScope, topCircleScope, bottomCircleScope), (), ())
};

/// Names the zones' parts of the scope; they show themselves.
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

/// Its objects look at another one.
class ScopeBillboard : public engine::Component {
public:
    std::vector<engine::Ref<engine::Object>> scopeObjects;
    engine::Ref<engine::Object> targetObject;

    void OnFrame(float) override;

private:
    BOOST_DESCRIBE_CLASS(ScopeBillboard, (Component), (scopeObjects, targetObject), (), ())
};

/// Draws the part of the circle that the swing leaves out, into the renderer on its object.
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
