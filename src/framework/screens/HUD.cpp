#include "framework/screens/HUD.h"

#include "engine/scene/World.h"
#include "framework/screens/UIScreen.h"

namespace framework {

HUD* HUD::Find() {
    return engine::World::Get().Find<HUD>();
}

void HUD::UpdateScreensRootWidget(glm::vec2 size) {
    if (size == previousWidgetSize)
        return;
    for (const auto& screen : hudScreens)
        if (screen)
            screen->OnUpdateScreensRootWidget(size);
    previousWidgetSize = size;
}

} // namespace framework
