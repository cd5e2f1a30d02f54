#pragma once

#include "engine/scene/Object.h"

namespace games::flight {

/// A craft that aims at something.
class ITargetedPlayer {
public:
    virtual ~ITargetedPlayer() = default;
    virtual void InitTarget(engine::Object* target) = 0; ///< once, when the craft has its place
};

} // namespace games::flight
