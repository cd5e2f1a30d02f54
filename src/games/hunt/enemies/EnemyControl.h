#pragma once

#include "games/hunt/enemies/HuntComponent.h"

namespace games::hunt {

/// A dragon. It flies on, also in pauses, and turns towards its target point. Its model is the object with the Animator
/// below; effects may take it away for a while, and whoever is shown again has it back whole.
class EnemyControl : public game_host::GameComponent {
public:
    float personalSpace = 0; ///< whoever comes nearer is gently avoided

    engine::Transform& RootTransform() const { return GetObject().Root().transform; }
    engine::Object* ModelRootTransform() const { return model; }

    bool IsFlying() const { return moving; } ///< neither hit nor hidden

    void Show();
    void Hide();
    void Kill() { moving = false; } ///< it stays where it is
    void Rotate(glm::vec3 point, float speed); ///< from now on towards there
    engine::Routine RotateRoutine(glm::vec3 point, float rotationTime); ///< all the way, in that time
    void GiveModelBack();

    void OnCreated() override;
    void OnGameEntered() override { currentSpeed = HuntSettings().EnemyMoveSpeed; }
    void OnGameFrame(float seconds) override;

private:
    glm::vec3 WayFromOthers() const; ///< at most 1 long for each

    engine::Ref<engine::Object> model, modelHome;
    glm::vec3 targetPoint{0}; ///< 0: none
    float rotationSpeed = 0;
    float currentSpeed = 0;
    bool moving = false;

    BOOST_DESCRIBE_CLASS(EnemyControl, (GameComponent), (personalSpace), (), ())
};

} // namespace games::hunt
