#pragma once

#include "ui/shell/sensors/pairing/DeviceToggledButton.h"

namespace ui::shell {

/// A list of devices, one of which is always selected. The scene must contain a button for each device.
class ToggledDeviceList : public engine::Component {
public:
    engine::Event<int> OnSelected; ///< raised if a different device is selected
    /// Despite its name, raised by every Select(), even if the device was already selected.
    engine::Event<int> OnSelectedChanged;

    void SetDevices(const std::vector<widgets::LocalizedText>& names,
                    const std::vector<std::shared_ptr<engine::Texture>>& images);
    void Select(int index);
    void SetColors(engine::Color selected, engine::Color unselected, engine::Color knob);
    int Count() const { return neededBtnCount; }
    int SelectedIndex() const { return selectedIndex; }
    void OnHide();

    void OnCreated() override;

private:
    void OnButtonClicked(DeviceToggledButton& button);

    std::vector<engine::Ref<DeviceToggledButton>> buttons;
    int neededBtnCount = 0;
    int selectedIndex = 0;

    BOOST_DESCRIBE_CLASS(ToggledDeviceList, (Component), (), (), (buttons))
};

} // namespace ui::shell
