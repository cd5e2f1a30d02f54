#include "training/simulation/Panels.h"

#include "devices/DeviceSimulator.h"

#include <algorithm>

namespace training::simulation {

devices::DeviceSimulator& Simulator() {
    static devices::DeviceSimulator withoutManagement;
    auto* manager = DeviceManager::Instance();
    return manager ? manager->Simulator() : withoutManagement;
}

void AnchorToRoot(engine::Component& panel, widgets::EdgeAnchor left, widgets::EdgeAnchor bottom,
                  widgets::EdgeAnchor right, widgets::EdgeAnchor top) {
    auto* root = panel.GetObject().GetInSelfOrParents<widgets::UiRoot>();
    auto* widget = panel.Get<widgets::Widget>();
    if (!root || !widget)
        return;
    widget->left = left;
    widget->bottom = bottom;
    widget->right = right;
    widget->top = top;
    for (auto* side : {&widget->left, &widget->bottom, &widget->right, &widget->top})
        side->target = &root->GetObject();
    widget->UpdateAnchors();
}

void Fill(const engine::Ref<widgets::PopupList>& list, const std::vector<std::string>& items,
          const std::string& chosen) {
    if (!list)
        return;
    list->Clear();
    for (auto& item : items)
        list->AddItem(item);
    if (std::ranges::count(items, chosen))
        list->SetValueSilently(chosen);
}

} // namespace training::simulation
