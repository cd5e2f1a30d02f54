#include "framework/core/RegisterCoreComponents.h"

#include "engine/scene/ComponentType.h"
#include "framework/core/ComponentDestroyByTime.h"
#include "framework/core/ComponentMover.h"
#include "framework/core/ComponentRandomRotate.h"
#include "framework/core/ComponentTargetFollower.h"
#include "framework/core/Rotators.h"
#include "framework/core/UIScreen.h"

namespace framework::core {

void RegisterCoreComponents() {
    engine::RegisterComponents<ComponentDestroyByTime, ComponentMover, ComponentRandomRotate, ComponentTargetFollower,
                               ComponentRotateByAxis, ComponentRotator, RotatingScript, GameOverlay>();
}

} // namespace framework::core
