#pragma once

#include "engine/scene/Component.h"

#include <glm/vec3.hpp>

namespace games::defense {

/// Scatters the debris of a wall section: pushes the rigid bodies of this object and its descendants upwards and
/// sideways in random directions, and disables their colliders.
class BattlementsCell : public engine::Component {
public:
    glm::vec3 strenghScale{1};
    float strengh = 200;

    void OnStarted() override;

private:
    BOOST_DESCRIBE_CLASS(BattlementsCell, (Component), (strenghScale, strengh), (), ())
};

} // namespace games::defense
