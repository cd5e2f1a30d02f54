#pragma once

#include "games/hunt/enemies/HuntComponent.h"

namespace games::hunt {

/// A dragon, which flies forwards, even during pauses, and turns towards its target point. Its model is the object with
/// the Animator below. Effects can reparent the model; Show() restores it.
class EnemyControl : public game_host::GameComponent {
public:
    float personalSpace = 0; ///< distance below which it gently avoids other dragons

    engine::Transform& RootTransform() const { return GetObject().Root().transform; }
    engine::Object* ModelRootTransform() const { return model; }

    bool IsFlying() const { return moving; } ///< neither hit nor hidden

    void Show();
    void Hide();
    void Kill() { moving = false; } ///< stops it where it is
    void Rotate(glm::vec3 point, float speed); ///< turns it gradually towards the point from now on
    engine::Routine RotateRoutine(glm::vec3 point, float rotationTime); ///< turns it fully, in rotationTime seconds
    void GiveModelBack();

    void OnCreated() override;
    void OnGameEntered() override { currentSpeed = HuntSettings().EnemyMoveSpeed; }
    void OnGameTick(float seconds) override;

private:
    glm::vec3 WayFromOthers() const; ///< each dragon that is too close adds at most length 1

    engine::Ref<engine::Object> model, modelHome;
    glm::vec3 targetPoint{0}; ///< 0 if there is none
    float rotationSpeed = 0;
    float currentSpeed = 0;
    bool moving = false;

    BOOST_DESCRIBE_CLASS(EnemyControl, (GameComponent), (personalSpace), (), ())
};

} // namespace games::hunt
