#include "ui/shell/sensors/pairing/ToggledDeviceList.h"

#include "engine/core/Format.h"
#include "engine/core/Log.h"

namespace ui::shell {

void ToggledDeviceList::OnCreated() {
    for (auto& button : buttons)
        button->OnClicked.Add({this, &ToggledDeviceList::OnButtonClicked});
}

void ToggledDeviceList::SetDevices(const std::vector<widgets::LocalizedText>& names,
                                   const std::vector<std::shared_ptr<engine::Texture>>& images) {
    OnHide();
    neededBtnCount = int(std::min({names.size(), images.size(), buttons.size()}));
    for (size_t i = 0; i < size_t(neededBtnCount); ++i) {
        buttons[i]->GetObject().SetActive(true);
        buttons[i]->SetDevice(names[i], images[i]);
    }
    selectedIndex = 0;
}

void ToggledDeviceList::OnHide() {
    for (auto& button : buttons) {
        button->SetSelected(false);
        button->GetObject().SetActive(false);
    }
}

void ToggledDeviceList::Select(int index) {
    if (index >= neededBtnCount)
        return engine::Log::Error(engine::Format("[ToggledDeviceList] Cant select {0}, i > count!", index));
    buttons[size_t(selectedIndex)]->SetSelected(false);
    buttons[size_t(index)]->SetSelected(true);
    const bool isOther = std::exchange(selectedIndex, index) != index;
    if (isOther)
        OnSelected.Raise(index);
    OnSelectedChanged.Raise(index);
}

void ToggledDeviceList::SetColors(engine::Color selected, engine::Color unselected, engine::Color knob) {
    for (auto& button : buttons)
        button->SetColors(selected, unselected, knob);
}

void ToggledDeviceList::OnButtonClicked(DeviceToggledButton& button) {
    const auto clicked = std::ranges::find(buttons, &button, [](auto& each) { return each.Get(); });
    const int index = int(clicked - buttons.begin());
    if (index < neededBtnCount && index != selectedIndex)
        Select(index);
}

} // namespace ui::shell
