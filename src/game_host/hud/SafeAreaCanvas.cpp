#include "game_host/hud/SafeAreaCanvas.h"

#include "engine/core/Log.h"
#include "engine/host/Phone.h"
#include "engine/scene/Object.h"
#include "widgets/Panel.h"
#include "widgets/Widget.h"

namespace game_host {

void SafeAreaCanvas::OnStarted() {
    engine::Phone::Get().onScreenChanged.Add({this, &SafeAreaCanvas::Setup});
    Setup();
}

/// Returns a message for the log if the area can't be fitted to the safe area, otherwise an empty string.
std::string SafeAreaCanvas::MissingRequirement(widgets::Area& area) const {
    const std::string& name = GetObject().Name();
    const bool isAnchored = area.IsAnchoredHorizontally() && area.IsAnchoredVertically();
    if (auto* panel = dynamic_cast<widgets::Panel*>(&area))
        return isAnchored && panel->clips ? "" : "panel " + name + " need SoftClip and anchors";
    auto* widget = dynamic_cast<widgets::Widget*>(&area);
    const bool isFree = !widget || widget->keepAspect == widgets::KeepAspect::Free;
    return isAnchored && isFree ? "" : "widget " + name + " need anchors and Free AspectRatio";
}

void SafeAreaCanvas::Setup() {
    auto* area = Get<widgets::Area>();
    if (!area) {
        engine::Log::Info("[SafeAreaCanvas][Setup] rect notFound");
        return;
    }
    if (const std::string need = MissingRequirement(*area); !need.empty()) {
        engine::Log::Info("[SafeAreaCanvas][Setup] " + need);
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
