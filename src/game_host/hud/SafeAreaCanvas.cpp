#include "game_host/hud/SafeAreaCanvas.h"

#include "engine/core/Log.h"
#include "engine/host/Phone.h"
#include "engine/scene/Object.h"

namespace game_host {

void SafeAreaCanvas::OnStarted() {
    engine::Phone::Get().onScreenChanged.Add({this, &SafeAreaCanvas::Setup});
    Setup();
}

void SafeAreaCanvas::Setup() {
    auto* area = Get<widgets::Area>();
    if (!area) {
        engine::Log::Info("[SafeAreaCanvas][Setup] rect notFound");
        return;
    }
    const auto& phone = engine::Phone::Get();
    const glm::vec2 screen = phone.ScreenSize();
    const auto safe = phone.SafeArea();
    const glm::vec2 min = safe.min / screen + manualOffset;
    const glm::vec2 max = safe.max / screen - manualOffset;
    area->SetOffsets({0, 0}, {0, 0});
    area->SetAnchorMinMax({setLeft ? min.x : 0, setDown ? min.y : 0}, {setRight ? max.x : 1, setTop ? max.y : 1});
}

} // namespace game_host
