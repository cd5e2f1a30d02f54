#include "ui/shell/developers/ConfigChangerMenu.h"

#include "engine/scene/World.h"

namespace ui::shell {

void ConfigChangerMenu::BuildRows(const std::vector<ConfigMenuItemModel>& items) {
    for (const auto& item : items) {
        auto* view = engine::World::Get().Instantiate(*row, &valuesContainer->GetObject()).Get<ConfigMenuItemUI>();
        view->Init(item);
        currentItems.push_back(view);
    }
    valuesContainer->Reposition();
}

std::vector<ConfigMenuItemModel> ConfigChangerMenu::DirtyItems() const {
    std::vector<ConfigMenuItemModel> items;
    for (const auto& view : currentItems)
        if (view && view->GetItemModel().isDirty)
            items.push_back(view->GetItemModel());
    return items;
}

void ConfigChangerMenu::End(std::function<void()> answer) {
    if (answer)
        answer();
    Hide();
}

void ConfigChangerMenu::Hide() {
    accept = cancel = nullptr;
    for (const auto& view : currentItems)
        if (view)
            view->GetObject().Destroy();
    currentItems.clear();
}

} // namespace ui::shell
