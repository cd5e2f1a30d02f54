#pragma once

#include "engine/scene/Object.h"

namespace games::flight {

/// A craft that flies towards a target object.
class ITargetedPlayer {
public:
    virtual ~ITargetedPlayer() = default;
    virtual void InitTarget(engine::Object* target) = 0; ///< called once, after the craft has been positioned
};

} // namespace games::flight
