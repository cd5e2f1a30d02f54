#pragma once

#include "engine/core/Event.h"
#include "engine/scene/Object.h"

namespace games::defense {

/// Interface that reports which group of enemies to shoot at.
class IDetectorEnemy {
public:
    virtual ~IDetectorEnemy() = default;

    engine::Event<engine::Object*> OnTargetDetection; ///< raised with the group to shoot at, or null if there is none
    engine::Event<engine::Object*> OnFailTargetDetection; ///< raised for a group that isn't the target, or no longer is
};

} // namespace games::defense
