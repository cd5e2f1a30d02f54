#pragma once

#include "records/DeviceInfo.h"
#include "ui/shell/sensors/DeviceListItemViewBase.h"

namespace ui::shell {

/// Shows the saved sensor: whether it is connected, its battery charge, and a button to remove it.
class DeviceInfoProfileView : public DeviceListItemViewBase {
public:
    /// OnStartDelete is raised when the user has confirmed the removal, OnDeleted when the sensor has disconnected.
    engine::Event<> OnStartDelete, OnDeleted;

    void Init(const records::DeviceInfo& info);
    void Deinint(); ///< unsubscribes from the sensor's events and resets `deviceInfo`

    void DeleteItemClick(); ///< asks the user whether to remove the sensor; if they confirm, calls Delete()
    void OnFixedStep(float) override;

protected:
    virtual void ShowIcon() { SetDeviceIconFor(deviceInfo.Type); }
    virtual void ShowConnectionColor(bool isConnected) { UpdateIconColor(isConnected); }
    virtual void Delete(); ///< removes and disconnects the sensor; called when the user has confirmed this

    records::DeviceInfo deviceInfo;

private:
    void OnSensorChanged() override { needUpdateUI = true; }
    bool IsConnected() const;

    engine::Ref<widgets::Label> DeviceBattery;
    bool needUpdateUI = false; ///< if true, the next fixed step updates the view

    BOOST_DESCRIBE_CLASS(DeviceInfoProfileView, (DeviceListItemViewBase), (DeleteItemClick), (), (DeviceBattery))
};

} // namespace ui::shell
