#pragma once

#include "records/EDeviceType.h"
#include "ui/shell/navigation/DeviceListItem.h"
#include "widgets/Label.h"
#include "widgets/Palette.h"

namespace ui::shell {

/// A row that stands for a sensor: its name, and an icon for its kind.
class DeviceListItemViewBase : public engine::Component {
public:
    void SetSelectedIconColorChange(bool isNeeded) { isIconColorChangeNeeded = isNeeded; }
    void SetDeviceName(const std::string& text) { DeviceName->text = text; }
    void SetDeviceIconFor(records::EDeviceType type);

protected:
    /// The look that the display has for this family, else its first one.
    static DeviceListItem GetItemConfig(records::EDeviceType type);
    void UpdateIconColor(bool isSelected);
    static widgets::LiveText BatteryText(bool isConnected); ///< the charge of the sensor in use, if this is it

    engine::Ref<widgets::Image> mainRect; ///< behind everything
    engine::Ref<widgets::Label> DeviceName;
    engine::Ref<widgets::Image> DeviceIcon, DeviceAddIcon;
    engine::Color iconNotSelectedColor = widgets::Palette::lightGrayColor;

private:
    bool isIconColorChangeNeeded = true;

    BOOST_DESCRIBE_CLASS(DeviceListItemViewBase, (Component), (), (mainRect, DeviceName, DeviceIcon, DeviceAddIcon), ())
};

} // namespace ui::shell
