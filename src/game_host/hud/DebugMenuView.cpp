#include "game_host/hud/DebugMenuView.h"

#include "engine/core/Log.h"
#include "game_host/hud/MobileDebugMenuController.h"

namespace game_host {

void DebugMenuView::SetController(std::unique_ptr<DebugMenuControllerBase> newController) {
    controller = std::move(newController);
    controller->Init(*this);
}

void DebugMenuView::SetLabel(int row, const std::string& name) {
    if (size_t(row) < labels.size())
        labels[size_t(row)]->text = name + ":";
    else
        engine::Log::Info("[DebugMenuView] item not found");
}

void DebugMenuView::SetValue(int row, const std::string& text) {
    if (size_t(row) < values.size())
        values[size_t(row)]->text = text;
    else
        engine::Log::Info(engine::Format("[DebugMenuView] item {0} not found", row));
}

void DebugMenuView::OnStarted() {
    if (!controller)
        SetController(std::make_unique<MobileDebugMenuController>());
}

void DebugMenuView::OnFixedStep(float) {
    if (controller && debugMenu && debugMenu->IsActive())
        controller->UpdateData();
}

} // namespace game_host
