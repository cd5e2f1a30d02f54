#pragma once

#include "devices/DeviceStates.h"
#include "records/DeviceDesc.h"
#include "ui/shell/sensors/DeviceListItemViewBase.h"

namespace ui::shell {

/// A remembered sensor: tapped, it takes the place of the connected one.
class DeviceScrollItem : public DeviceListItemViewBase {
public:
    engine::Event<engine::Object&> destroyItem; ///< it has been forgotten

    void Init(const records::DeviceDesc& desc);
    void OnHide(); ///< follows the sensor no more

    // For its buttons.

    void OnDeviceSelected();
    void DeleteItem();

private:
    void UpdateItem();
    void OnConnectionChanged(devices::EDeviceConnectionState) { UpdateItem(); }
    void OnPowerChanged(int) { UpdateItem(); }

    engine::Ref<widgets::Label> DeviceBattery;
    engine::Ref<widgets::Image> DeleteButton;
    records::DeviceDesc deviceDesc;

    BOOST_DESCRIBE_CLASS(DeviceScrollItem, (DeviceListItemViewBase), (OnDeviceSelected, DeleteItem), (),
                         (DeviceBattery, DeleteButton))
};

} // namespace ui::shell
