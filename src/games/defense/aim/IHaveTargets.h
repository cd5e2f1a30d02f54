#pragma once

#include "engine/scene/Object.h"

#include <vector>

namespace games::defense {

/// Finds the objects at which the player aims. The direction depends on the player's value. ObjectsToShoot() returns
/// the objects that can be hit, because they are within the target frame. ObjectsToFail() returns those outside it.
class IHaveTargets {
public:
    using Objects = std::vector<engine::Ref<engine::Object>>;

    virtual ~IHaveTargets() = default;
    virtual const Objects& ObjectsToShoot() = 0;
    virtual const Objects& ObjectsToFail() = 0;
};

} // namespace games::defense
