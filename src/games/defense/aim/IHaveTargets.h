#pragma once

#include "engine/scene/Object.h"

#include <vector>

namespace games::defense {

/// Knows who stands in the aim, as of its last look.
class IHaveTargets {
public:
    using Objects = std::vector<engine::Ref<engine::Object>>;

    virtual ~IHaveTargets() = default;
    virtual const Objects& ObjectsToShoot() = 0;
    virtual const Objects& ObjectsToFail() = 0;
};

} // namespace games::defense
