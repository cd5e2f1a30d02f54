#pragma once

#include "engine/scene/Component.h"

#include <glm/vec3.hpp>

namespace games::defense {

/// Flings the rigid bodies on its object and below apart. Their colliders are disabled.
class BattlementsCell : public engine::Component {
public:
    glm::vec3 strenghScale{1};
    float strengh = 200;

    void OnStarted() override;

private:
    BOOST_DESCRIBE_CLASS(BattlementsCell, (Component), (strenghScale, strengh), (), ())
};

} // namespace games::defense
