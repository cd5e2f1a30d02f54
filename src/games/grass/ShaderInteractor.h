#pragma once

#include "engine/scene/Component.h"

namespace games::grass {

/// Bends the grass around its object.
class ShaderInteractor : public engine::Component {
public:
    float radius = 1;

private:
    BOOST_DESCRIBE_CLASS(ShaderInteractor, (Component), (radius), (), ())
};

} // namespace games::grass
