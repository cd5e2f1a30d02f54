#pragma once

#include "engine/render/MeshRenderer.h"
#include "games/hunt/scope/ScopeProgress.h"

namespace games::hunt {

// Components that show the state of the scope. Each component changes its own object, or the objects in its fields.

/// Moves the crosshair up and down to show the player's value. The crosshair is centred if the value is in the middle
/// of the target frame (the range that it must reach).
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

/// Scales its object. The closer the player's value is to the middle of the target frame, the larger the object.
class ScopeScaler : public game_host::GameComponent {
public:
    void OnGameTick(float) override;

private:
    BOOST_DESCRIBE_CLASS(ScopeScaler, (GameComponent), (), (), ())
};

/// Shows a texture that depends on the player's value: greenScope if the value is in the target frame, orangeScope if
/// it is near it, and redScope if it is far from it.
class ScopeColor : public game_host::GameComponent {
public:
    engine::Ref<engine::Renderer> scopeRenderer;
    engine::TextureRef greenScope, orangeScope, redScope;

    void OnGameTick(float) override;

private:
    BOOST_DESCRIBE_CLASS(ScopeColor, (GameComponent), (scopeRenderer, greenScope, orangeScope, redScope), (), ())
};

/// Colours the round scope. All parts are green if the weapon is fully charged. Otherwise, the left and right parts are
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

/// Moves two marks towards the centre while the weapon charges.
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

/// Only holds references to the coloured parts of the scope, and the size of the red part.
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

/// Creates a triangular mesh for the MeshRenderer on the same object. heightFromCenter and centralAngle define the
/// triangle. When the game starts, both are calculated from the game settings CircleScopeSize and MaxScopeRotateAngle.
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
