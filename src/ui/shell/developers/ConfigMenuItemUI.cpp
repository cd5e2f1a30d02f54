#include "ui/shell/developers/ConfigMenuItemUI.h"

namespace ui::shell {

void ConfigMenuItemUI::Init(ConfigMenuItemModel shown) {
    model = std::move(shown);
    nameLabel->text = model.name;
    valueInput->SetValueSilently(model.ValueText());
    valueInput->SetEnabled(model.HasType() && !model.isReadOnly);
}

void ConfigMenuItemUI::OnFrame(float) {
    if (std::exchange(isEdited, valueInput->IsSelected()) && !isEdited)
        OnEndEdit();
}

/// Restores the previous value if the text is invalid.
void ConfigMenuItemUI::OnEndEdit() {
    if (model.isReadOnly || !model.SetFromText(valueInput->Value()))
        valueInput->SetValueSilently(model.ValueText());
}

} // namespace ui::shell
