#pragma once

#include "devices/DeviceStates.h"
#include "records/DeviceInfo.h"
#include "ui/shell/sensors/DeviceListItemViewBase.h"

namespace ui::shell {

/// Shows the saved sensor: whether it is connected, its battery, and a button to remove it.
class DeviceInfoProfileView : public DeviceListItemViewBase {
public:
    engine::Event<> OnStartDelete, OnDeleted; ///< after the user has confirmed, and after the sensor has disconnected

    void Init(const records::DeviceInfo& info);
    void Deinint(); ///< unsubscribes from events and clears the sensor's data

    void DeleteItemClick(); ///< handler of its button
    void OnFixedStep(float) override;

protected:
    virtual void ShowIcon() { SetDeviceIconFor(deviceInfo.Type); }
    virtual void ShowIconColor(bool isConnected) { UpdateIconColor(isConnected); }
    virtual void Delete(); ///< called after the user has confirmed

    records::DeviceInfo deviceInfo;

private:
    void OnConnectionChanged(devices::EDeviceConnectionState) { needUpdateUI = true; }
    void OnPowerChanged(int) { needUpdateUI = true; }
    bool IsConnected() const;

    engine::Ref<widgets::Label> DeviceBattery;
    bool needUpdateUI = false; ///< in the next fixed step

    BOOST_DESCRIBE_CLASS(DeviceInfoProfileView, (DeviceListItemViewBase), (DeleteItemClick), (), (DeviceBattery))
};

} // namespace ui::shell
