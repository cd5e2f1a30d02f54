#pragma once

#include "engine/scene/Component.h"

#include <glm/vec3.hpp>

namespace games::defense {

/// Lets the bodies on its object and below fly apart, through each other.
class BattlementsCell : public engine::Component {
public:
    glm::vec3 strenghScale{1};
    float strengh = 200;

    void OnStarted() override;

private:
    BOOST_DESCRIBE_CLASS(BattlementsCell, (Component), (strenghScale, strengh), (), ())
};

} // namespace games::defense
