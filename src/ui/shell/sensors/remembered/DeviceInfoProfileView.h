#pragma once

#include "devices/DeviceStates.h"
#include "records/DeviceInfo.h"
#include "ui/shell/sensors/DeviceListItemViewBase.h"

namespace ui::shell {

/// The sensor that the application remembers: whether it is connected, its battery, and a button to forget it.
class DeviceInfoProfileView : public DeviceListItemViewBase {
public:
    engine::Event<> OnStartDelete, OnDeleted; ///< once the person is sure, and when it has been let go

    void Init(const records::DeviceInfo& info);
    void Deinint(); ///< hears nothing more, and forgets the sensor

    void DeleteItemClick(); ///< for its button
    void OnFixedStep(float) override;

private:
    void OnConnectionChanged(devices::EDeviceConnectionState) { needUpdateUI = true; }
    void OnPowerChanged(int) { needUpdateUI = true; }
    void Delete();
    bool IsConnected() const;

    engine::Ref<widgets::Label> DeviceBattery;
    records::DeviceInfo deviceInfo;
    bool needUpdateUI = false; ///< at the next step

    BOOST_DESCRIBE_CLASS(DeviceInfoProfileView, (DeviceListItemViewBase), (DeleteItemClick), (), (DeviceBattery))
};

} // namespace ui::shell
