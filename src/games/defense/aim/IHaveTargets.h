#pragma once

#include "engine/scene/Object.h"

#include <vector>

namespace games::defense {

/// Interface that lists the objects that the player aims at, as found by the last scan.
class IHaveTargets {
public:
    using Objects = std::vector<engine::Ref<engine::Object>>;

    virtual ~IHaveTargets() = default;
    virtual const Objects& ObjectsToShoot() = 0;
    virtual const Objects& ObjectsToFail() = 0;
};

} // namespace games::defense
