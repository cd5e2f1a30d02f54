#pragma once

#include "widgets/Button.h"
#include "widgets/Image.h"
#include "widgets/Label.h"

namespace ui::shell {

/// A button that selects one of several sensor models.
class DeviceToggledButton : public engine::Component {
public:
    engine::Event<DeviceToggledButton&> OnClicked;

    void SetDevice(const widgets::LocalizedText& name, std::shared_ptr<engine::Texture> deviceImage);
    void SetColors(engine::Color selected, engine::Color unselected, engine::Color knob);
    void SetSelected(bool value);
    bool IsSelected() const { return isSelected; }

    void OnClick() { OnClicked.Raise(*this); }
    void OnCreated() override { UpdateSelected(); }

private:
    void UpdateSelected();

    engine::Ref<widgets::Label> deviceName;
    engine::Ref<widgets::Image> deviceImage, backgroundImage, toggleFillImage;
    engine::Color selectedColor{1}, unselectedColor{0.5f, 0.5f, 0.5f, 1}, knobColor{0, 0, 0, 1};
    bool isSelected = false;

    BOOST_DESCRIBE_CLASS(DeviceToggledButton, (Component), (OnClick), (),
                         (deviceName, deviceImage, backgroundImage, toggleFillImage))
};

} // namespace ui::shell
