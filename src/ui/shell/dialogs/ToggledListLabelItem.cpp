#include "ui/shell/dialogs/ToggledListLabelItem.h"

namespace ui::shell {

void ToggledListLabelItem::Init(const std::string& text, int itemIndex) {
    label->text = text;
    index = itemIndex;
    SetSelected(false);
}

void ToggledListLabelItem::SetSelected(bool selected, bool withEvent) {
    isSelected = selected;
    selectedTex->GetObject().SetActive(selected);
    if (unselectedTex)
        unselectedTex->GetObject().SetActive(!selected);
    if (withEvent)
        OnChanged(index);
}

} // namespace ui::shell
