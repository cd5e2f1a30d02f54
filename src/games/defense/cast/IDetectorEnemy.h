#pragma once

#include "engine/core/Event.h"
#include "engine/scene/Object.h"

namespace games::defense {

/// Interface that reports which group of enemies to shoot at.
class IDetectorEnemy {
public:
    virtual ~IDetectorEnemy() = default;

    /// Raised with the group of enemies to shoot at, or with null if there is none.
    engine::Event<engine::Object*> OnTargetDetection;
    /// Raised with a group of enemies that should not be shot at, for example the previous target when a new one is
    /// selected, or with null if there is none.
    engine::Event<engine::Object*> OnFailTargetDetection;
};

} // namespace games::defense
