#pragma once

#include "game_host/core/GameComponent.h"

namespace games::defense {

// Components that move the player's figure according to the player's value, which is calculated from the sensor's
// signal.

/// Moves the figure sideways between two borders: it is at `rightBorder` if the player's value is 0 %, and at
/// `leftBorder` if it is 100 %. To reverse the direction, swap the two borders in the scene file.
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
    /// Rotation in degrees: `minAngle` if the player's value is 0 %, `maxAngle` if it is 100 %.
    float minAngle = 0, maxAngle = 0;

    void OnGameTick(float) override {
        const glm::vec3 angles = GetTransform().Euler();
        GetTransform().SetRotation(
            engine::FromEuler({angles.x, engine::Lerp(minAngle, maxAngle, Device().ReadValueF()), angles.z}));
    }

private:
    BOOST_DESCRIBE_CLASS(PlayerRotate, (GameComponent), (minAngle, maxAngle), (), ())
};

} // namespace games::defense
