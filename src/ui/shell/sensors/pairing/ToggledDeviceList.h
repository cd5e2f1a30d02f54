#pragma once

#include "ui/shell/sensors/pairing/DeviceToggledButton.h"

namespace ui::shell {

/// A list of models, one of which is always selected. The scene has to contain enough buttons.
class ToggledDeviceList : public engine::Component {
public:
    engine::Event<int> OnSelected; ///< raised only if another model is selected
    engine::Event<int> OnSelectedChanged; ///< raised also if the same model is selected again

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
