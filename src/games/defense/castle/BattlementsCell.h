#pragma once

#include "engine/scene/Component.h"

#include <glm/vec3.hpp>

namespace games::defense {

/// Throws the debris of a wall section apart: all rigid bodies on its object and its children. Disables their
/// colliders.
class BattlementsCell : public engine::Component {
public:
    glm::vec3 strenghScale{1};
    float strengh = 200;

    void OnStarted() override;

private:
    BOOST_DESCRIBE_CLASS(BattlementsCell, (Component), (strenghScale, strengh), (), ())
};

} // namespace games::defense
