#pragma once

#include "engine/render/MeshRenderer.h"
#include "games/hunt/scope/ScopeProgress.h"

namespace games::hunt {

// Components that show the state of the scope. Each component changes its own object, or the objects in its fields.

/// Shows the player's value as the height of the crosshair. The crosshair is centred if the value is in the middle of
/// the target frame.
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

/// Scales its object. The scale is largest if the player's value is in the middle of the target frame, and decreases
/// with the distance from there.
class ScopeScaler : public game_host::GameComponent {
public:
    void OnGameTick(float) override;

private:
    BOOST_DESCRIBE_CLASS(ScopeScaler, (GameComponent), (), (), ())
};

/// Shows the texture for the zone in which the player's value lies.
class ScopeColor : public game_host::GameComponent {
public:
    engine::Ref<engine::Renderer> scopeRenderer;
    engine::TextureRef greenScope, orangeScope, redScope;

    void OnGameTick(float) override;

private:
    BOOST_DESCRIBE_CLASS(ScopeColor, (GameComponent), (scopeRenderer, greenScope, orangeScope, redScope), (), ())
};

/// Colours the round scope. All parts are green if the scope is fully charged. Otherwise, the left and right parts are
/// blue, and the top and bottom parts are red.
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

/// Only holds references to the parts of the round scope.
class CircleScopeView : public engine::Component {
public:
    engine::Ref<engine::Object> baseCircleScope, topCircleScope, bottomCircleScope;

private:
    BOOST_DESCRIBE_CLASS(CircleScopeView, (Component), (baseCircleScope, topCircleScope, bottomCircleScope), (), ())
};

/// Only holds references to the zones of the scope.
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

/// Creates a triangular mesh for the MeshRenderer on the same object. The game settings CircleScopeSize and
/// MaxScopeRotateAngle determine the shape of the triangle.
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
