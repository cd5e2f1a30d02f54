#pragma once

#include "games/hunt/enemies/HuntComponent.h"

namespace games::hunt {

/// A dragon. It flies forwards, even during pauses, and turns towards its target point. The child object with the
/// Animator is the dragon's model. Effects can move the model to another parent; Show() moves it back.
class EnemyControl : public game_host::GameComponent {
public:
    float personalSpace = 0; ///< distance at which the dragon starts to avoid other dragons

    engine::Transform& RootTransform() const { return GetObject().Root().transform; }
    engine::Object* ModelRootTransform() const { return model; }

    bool IsFlying() const { return moving; } ///< true unless the dragon was hit or is hidden

    void Show();
    void Hide();
    /// Only stops the dragon. HitEffectControl then plays the hit effect and removes the dragon.
    void Kill() { moving = false; }
    void Rotate(glm::vec3 point, float speed); ///< makes the dragon turn gradually towards the point
    /// Turns the dragon over rotationTime seconds until it faces the point.
    engine::Routine RotateRoutine(glm::vec3 point, float rotationTime);
    void ReattachModel();

    void OnCreated() override;
    void OnGameEntered() override { currentSpeed = HuntSettings().EnemyMoveSpeed; }
    void OnGameTick(float seconds) override;

private:
    /// Returns a vector that points away from dragons closer than personalSpace. It is the sum of one vector for each
    /// such dragon. The closer the dragon, the longer its vector, up to a length of 1.
    glm::vec3 AvoidanceDirection() const;

    engine::Ref<engine::Object> model, modelParent;
    glm::vec3 targetPoint{0}; ///< point towards which the dragon turns; 0 if there is none
    float rotationSpeed = 0;
    float currentSpeed = 0;
    bool moving = false;

    BOOST_DESCRIBE_CLASS(EnemyControl, (GameComponent), (personalSpace), (), ())
};

} // namespace games::hunt
