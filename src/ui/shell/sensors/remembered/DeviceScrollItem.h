#pragma once

#include "records/DeviceDesc.h"
#include "ui/shell/sensors/DeviceListItemViewBase.h"

namespace ui::shell {

/// A row with a saved sensor. A tap disconnects the current sensor and connects this one.
class DeviceScrollItem : public DeviceListItemViewBase {
public:
    /// Raised after the sensor was removed from the saved sensors. The argument is the object of this row.
    engine::Event<engine::Object&> destroyItem;

    void Init(const records::DeviceDesc& desc);
    void OnHide() { SetSensorEventsSubscribed(false); }

    // Called by the row's buttons.

    void OnDeviceSelected();
    void DeleteItem();

private:
    void UpdateItem();
    void OnSensorChanged() override { UpdateItem(); }

    engine::Ref<widgets::Label> DeviceBattery;
    engine::Ref<widgets::Image> DeleteButton;
    records::DeviceDesc deviceDesc;

    BOOST_DESCRIBE_CLASS(DeviceScrollItem, (DeviceListItemViewBase), (OnDeviceSelected, DeleteItem), (),
                         (DeviceBattery, DeleteButton))
};

} // namespace ui::shell
