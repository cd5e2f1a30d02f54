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

protected:
    virtual void ShowIcon() { SetDeviceIconFor(deviceInfo.Type); }
    virtual void ShowIconColor(bool isConnected) { UpdateIconColor(isConnected); }
    virtual void Delete(); ///< the person is sure

    records::DeviceInfo deviceInfo;

private:
    void OnConnectionChanged(devices::EDeviceConnectionState) { needUpdateUI = true; }
    void OnPowerChanged(int) { needUpdateUI = true; }
    bool IsConnected() const;

    engine::Ref<widgets::Label> DeviceBattery;
    bool needUpdateUI = false; ///< at the next step

    BOOST_DESCRIBE_CLASS(DeviceInfoProfileView, (DeviceListItemViewBase), (DeleteItemClick), (), (DeviceBattery))
};

} // namespace ui::shell
