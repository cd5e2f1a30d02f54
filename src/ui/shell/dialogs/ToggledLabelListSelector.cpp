#include "ui/shell/dialogs/ToggledLabelListSelector.h"

#include "engine/scene/World.h"
#include "widgets/Table.h"

namespace ui::shell {

void ToggledLabelListSelector::InitItems(const std::vector<std::string>& texts) {
    while (items.size() > texts.size()) {
        items.back()->GetObject().Destroy();
        items.pop_back();
    }
    while (items.size() < texts.size())
        AddItem();
    for (size_t i = 0; i < texts.size(); ++i)
        items[i]->Init(texts[i], int(i));
    if (auto* table = Get<widgets::Table>())
        table->Reposition();
}

void ToggledLabelListSelector::AddItem() {
    auto& object = engine::World::Get().Instantiate(*itemTemplate, &GetObject());
    object.SetName(std::to_string(items.size()));
    items.push_back(object.Get<ToggledListLabelItem>());
    items.back()->OnChanged.Add({this, &ToggledLabelListSelector::OnItemChanged});
}

void ToggledLabelListSelector::OnItemChanged(int index) {
    if (isAllowMultiselect)
        return;
    for (int i = 0; i < Count(); ++i)
        if (i != index)
            items[size_t(i)]->SetSelected(false, false);
}

int ToggledLabelListSelector::SelectedI() const {
    auto selected = SelectedItemsI();
    return selected.empty() ? -1 : selected.front();
}

std::vector<int> ToggledLabelListSelector::SelectedItemsI() const {
    std::vector<int> selected;
    for (int i = 0; i < Count(); ++i)
        if (items[size_t(i)]->IsSelected())
            selected.push_back(i);
    return selected;
}

} // namespace ui::shell
