#pragma once

#include "devices/DeviceStates.h"
#include "records/DeviceInfo.h"
#include "ui/shell/sensors/DeviceListItemViewBase.h"

namespace ui::shell {

/// Shows the saved sensor: whether it is connected, its battery charge, and a button to remove it.
class DeviceInfoProfileView : public DeviceListItemViewBase {
public:
    /// Raised when the user has confirmed the removal, and when the sensor has disconnected.
    engine::Event<> OnStartDelete, OnDeleted;

    void Init(const records::DeviceInfo& info);
    void Deinint(); ///< unsubscribes from events and clears the sensor's data

    void DeleteItemClick(); ///< asks the user whether to remove the sensor
    void OnFixedStep(float) override;

protected:
    virtual void ShowIcon() { SetDeviceIconFor(deviceInfo.Type); }
    virtual void ShowIconColor(bool isConnected) { UpdateIconColor(isConnected); }
    virtual void Delete(); ///< removes and disconnects the sensor, after the user has confirmed

    records::DeviceInfo deviceInfo;

private:
    void OnConnectionChanged(devices::EDeviceConnectionState) { needUpdateUI = true; }
    void OnPowerChanged(int) { needUpdateUI = true; }
    bool IsConnected() const;

    engine::Ref<widgets::Label> DeviceBattery;
    bool needUpdateUI = false; ///< update the view in the next fixed step

    BOOST_DESCRIBE_CLASS(DeviceInfoProfileView, (DeviceListItemViewBase), (DeleteItemClick), (), (DeviceBattery))
};

} // namespace ui::shell
