#pragma once

#include "devices/DeviceStates.h"
#include "records/EDeviceType.h"
#include "ui/shell/navigation/DeviceListItem.h"
#include "widgets/Label.h"
#include "widgets/Palette.h"

namespace ui::shell {

/// A row that shows the name and the icon of a sensor.
class DeviceListItemViewBase : public engine::Component {
public:
    void SetSelectedIconColorChange(bool isNeeded) { isIconColorChangeNeeded = isNeeded; }
    void SetDeviceName(const std::string& text) { DeviceName->text = text; }
    void SetDeviceIconFor(records::EDeviceType type);

protected:
    /// Returns the icon for this type of sensor from BiofeedbackHUD::DeviceIconsThemes. If there is none, returns the
    /// first icon in that list.
    static DeviceListItem GetItemConfig(records::EDeviceType type);
    void UpdateIconColor(bool isSelected);
    static widgets::LocalizedText BatteryOrDisconnectedText(bool isConnected);
    /// While subscribed, OnSensorChanged() is called when a sensor connects or disconnects, and when its battery charge
    /// changes.
    void SetSensorEventsSubscribed(bool subscribed);
    virtual void OnSensorChanged() {}

    engine::Ref<widgets::Image> mainRect; ///< background of the row
    engine::Ref<widgets::Label> DeviceName;
    engine::Ref<widgets::Image> DeviceIcon, DeviceAddIcon;
    engine::Color iconNotSelectedColor = widgets::Palette::lightGrayColor;

private:
    void OnConnectionChanged(devices::EDeviceConnectionState) { OnSensorChanged(); }
    void OnBatteryChanged(int) { OnSensorChanged(); }

    bool isIconColorChangeNeeded = true;

    BOOST_DESCRIBE_CLASS(DeviceListItemViewBase, (Component), (), (mainRect, DeviceName, DeviceIcon, DeviceAddIcon), ())
};

} // namespace ui::shell
