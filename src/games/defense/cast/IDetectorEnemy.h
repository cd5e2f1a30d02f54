#pragma once

#include "engine/core/Event.h"
#include "engine/scene/Object.h"

namespace games::defense {

/// Reports which group to shoot at.
class IDetectorEnemy {
public:
    virtual ~IDetectorEnemy() = default;

    engine::Event<engine::Object*> OnTargetDetection; ///< null if there is nothing to shoot at
    engine::Event<engine::Object*> OnFailTargetDetection; ///< a group that isn't the target, or no longer is
};

} // namespace games::defense
