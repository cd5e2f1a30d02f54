#include "ui/shell/developers/ConfigMenuItemUI.h"

namespace ui::shell {

void ConfigMenuItemUI::Init(ConfigMenuItemModel shown) {
    model = std::move(shown);
    nameLabel->text = model.name;
    valueInput->SetValueSilently(model.ValueText());
    valueInput->SetEnabled(model.HasEditableType() && !model.isReadOnly);
}

void ConfigMenuItemUI::OnFrame(float) {
    if (std::exchange(isBeingEdited, valueInput->IsSelected()) && !isBeingEdited)
        OnEndEdit();
}

/// Parses the new text. If it is invalid, restores the previous value.
void ConfigMenuItemUI::OnEndEdit() {
    if (model.isReadOnly || !model.TrySetFromText(valueInput->Value()))
        valueInput->SetValueSilently(model.ValueText());
}

} // namespace ui::shell
