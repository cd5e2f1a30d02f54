#pragma once

#include "records/EDeviceType.h"
#include "ui/shell/navigation/DeviceListItem.h"
#include "widgets/Label.h"
#include "widgets/Palette.h"

namespace ui::shell {

/// A row with a sensor's name, and an icon for its type.
class DeviceListItemViewBase : public engine::Component {
public:
    void SetSelectedIconColorChange(bool isNeeded) { isIconColorChangeNeeded = isNeeded; }
    void SetDeviceName(const std::string& text) { DeviceName->text = text; }
    void SetDeviceIconFor(records::EDeviceType type);

protected:
    /// Returns the HUD's icons for this family of sensors, or its first icons if it has none for them.
    static DeviceListItem GetItemConfig(records::EDeviceType type);
    void UpdateIconColor(bool isSelected);
    static widgets::LocalizedText BatteryText(bool isConnected); ///< the charge, or that the sensor isn't connected

    engine::Ref<widgets::Image> mainRect; ///< the background
    engine::Ref<widgets::Label> DeviceName;
    engine::Ref<widgets::Image> DeviceIcon, DeviceAddIcon;
    engine::Color iconNotSelectedColor = widgets::Palette::lightGrayColor;

private:
    bool isIconColorChangeNeeded = true;

    BOOST_DESCRIBE_CLASS(DeviceListItemViewBase, (Component), (), (mainRect, DeviceName, DeviceIcon, DeviceAddIcon), ())
};

} // namespace ui::shell
