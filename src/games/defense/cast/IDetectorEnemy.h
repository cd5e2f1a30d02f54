#pragma once

#include "engine/core/Event.h"
#include "engine/scene/Object.h"

namespace games::defense {

/// Says which group is to be shot at.
class IDetectorEnemy {
public:
    virtual ~IDetectorEnemy() = default;

    engine::Event<engine::Object*> OnTargetDetection; ///< none: there is nothing to shoot at
    engine::Event<engine::Object*> OnFailTargetDetection; ///< not this one, or no longer
};

} // namespace games::defense
