#include "framework/core/ComponentDestroyByTime.h"

#include "engine/scene/Object.h"

namespace framework::core {

void ComponentDestroyByTime::OnUpdate(float seconds) {
    timer += seconds;
    if (timer <= DestroyTime)
        return;
    timer = 0;
    if (Hide)
        GetObject().SetActive(false);
    else
        GetObject().Destroy();
}

} // namespace framework::core
