#pragma once

#include "engine/scene/Object.h"

#include <vector>

namespace games::defense {

/// Finds the objects at which the player aims. ObjectsToShoot() returns the objects that can be hit, and
/// ObjectsToFail() returns the others.
class IHaveTargets {
public:
    using Objects = std::vector<engine::Ref<engine::Object>>;

    virtual ~IHaveTargets() = default;
    virtual const Objects& ObjectsToShoot() = 0;
    virtual const Objects& ObjectsToFail() = 0;
};

} // namespace games::defense
