#pragma once

#include "engine/scene/Object.h"

namespace games::defense {

/// Marks the centre of a group of enemies. Projectiles fly towards this point.
class CenterEnemy : public engine::Component {
public:
    engine::Ref<engine::Object> scaleObject;

    glm::vec3 Scale() const { return scaleObject ? scaleObject->transform.LocalScale() : glm::vec3(1); }

private:
    BOOST_DESCRIBE_CLASS(CenterEnemy, (Component), (scaleObject), (), ())
};

} // namespace games::defense
