#pragma once

#include "game_host/core/GameComponent.h"

namespace games::defense {

// Components that move the player's figure according to the player's value.

/// Moves the figure sideways: to the right border at value 0, to the left border at value 1. Aim and FrameAim do the
/// opposite, so swap the borders here if the figure should stand in the target frame.
class Player : public game_host::GameComponent {
public:
    engine::Ref<engine::Object> leftBorder, rightBorder;

    void OnGameTick(float) override {
        const float left = leftBorder->transform.Position().z, right = rightBorder->transform.Position().z;
        glm::vec3 place = GetTransform().Position();
        place.z = engine::Lerp(right, left, Device().ReadValueF());
        GetTransform().SetPosition(place);
    }

private:
    BOOST_DESCRIBE_CLASS(Player, (GameComponent), (leftBorder, rightBorder), (), ())
};

/// Rotates the figure around its vertical axis.
class PlayerRotate : public game_host::GameComponent {
public:
    float minAngle = 0, maxAngle = 0; ///< yaw in degrees at the values 0 and 1

    void OnGameTick(float) override {
        const glm::vec3 angles = GetTransform().Euler();
        GetTransform().SetRotation(
            engine::FromEuler({angles.x, engine::Lerp(minAngle, maxAngle, Device().ReadValueF()), angles.z}));
    }

private:
    BOOST_DESCRIBE_CLASS(PlayerRotate, (GameComponent), (minAngle, maxAngle), (), ())
};

} // namespace games::defense
