#include "ui/shell/sensors/pairing/DeviceToggledButton.h"

namespace ui::shell {

void DeviceToggledButton::SetDevice(const widgets::LocalizedText& name, std::shared_ptr<engine::Texture> image) {
    deviceName->SetText(name);
    deviceImage->SetTexture(std::move(image));
}

void DeviceToggledButton::SetColors(engine::Color selected, engine::Color unselected, engine::Color knob) {
    selectedColor = selected;
    unselectedColor = unselected;
    knobColor = knob;
    UpdateSelected();
}

void DeviceToggledButton::SetSelected(bool value) {
    isSelected = value;
    UpdateSelected();
}

void DeviceToggledButton::UpdateSelected() {
    toggleFillImage->color = knobColor;
    toggleFillImage->GetObject().SetActive(isSelected);
    backgroundImage->color = isSelected ? selectedColor : unselectedColor;
}

} // namespace ui::shell
