#pragma once

#include "game_host/core/GameComponent.h"

namespace games::defense {

// How the player's figure follows the value.

/// It walks: 0 is on the right border, 1 on the left one.
class Player : public game_host::GameComponent {
public:
    engine::Ref<engine::Object> leftBorder, rightBorder;

    void OnGameFrame(float) override {
        const float left = leftBorder->transform.Position().z, right = rightBorder->transform.Position().z;
        glm::vec3 place = GetTransform().Position();
        place.z = engine::Lerp(right, left, Device().ReadValueF());
        GetTransform().SetPosition(place);
    }

private:
    BOOST_DESCRIBE_CLASS(Player, (GameComponent), (leftBorder, rightBorder), (), ())
};

/// It turns on the spot.
class PlayerRotate : public game_host::GameComponent {
public:
    float minAngle = 0, maxAngle = 0; ///< yaw at 0 and at 1

    void OnGameFrame(float) override {
        const glm::vec3 angles = GetTransform().Euler();
        GetTransform().SetRotation(
            engine::FromEuler({angles.x, engine::Lerp(minAngle, maxAngle, Device().ReadValueF()), angles.z}));
    }

private:
    BOOST_DESCRIBE_CLASS(PlayerRotate, (GameComponent), (minAngle, maxAngle), (), ())
};

} // namespace games::defense
