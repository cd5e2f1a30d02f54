#pragma once

#include "engine/scene/Object.h"

namespace games::flight {

/// Interface of the player's craft: a plane, a submarine, a bee or a balloon.
class ITargetedPlayer {
public:
    virtual ~ITargetedPlayer() = default;
    /// Sets the object that the craft moves up and down to mark its height, or the height that it will reach next; may
    /// be null. Called once, after the craft has been created and moved to its start position.
    virtual void InitTarget(engine::Object* target) = 0;
};

} // namespace games::flight
