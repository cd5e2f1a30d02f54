#pragma once

#include "engine/core/Event.h"
#include "engine/scene/Object.h"

namespace games::defense {

/// Interface that reports which group of enemies to shoot at.
class IDetectorEnemy {
public:
    virtual ~IDetectorEnemy() = default;

    engine::Event<engine::Object*> OnTargetDetection; ///< raised with the group to shoot at, or null if there is none
    /// Raised with a group that is not to be shot at. For example, TargetObserver passes its previous target when it
    /// chooses a new one, or null if there was none.
    engine::Event<engine::Object*> OnFailTargetDetection;
};

} // namespace games::defense
