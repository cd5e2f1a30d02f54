#pragma once

#include "devices/DeviceStates.h"
#include "devices/ProviderTempBase.h"
#include "devices/SensorUtils.h"

#include <atomic>
#include <memory>

namespace devices {

/// Reads the sensor's battery charge whenever it changes. Raises an event for the new charge, and another one if the
/// charge becomes normal, low or critical.
class DeviceBattery : public ProviderTempBase, public std::enable_shared_from_this<DeviceBattery> {
public:
    static constexpr int POWER_TRIGGER_CRITICALLY = 5; ///< highest charge that counts as critical, in percent
    static constexpr int POWER_TRIGGER_LOW = 15; ///< highest charge that counts as low, in percent

    int BatteryValue() const { return batteryValue; }
    EDevicePowerState DevicePowerState() const { return devicePowerState; }

    void SignToBatteryChannel(const SensorPtr& sensor);
    void UnSignToBatteryChanel(const SensorPtr& sensor);
    void CheckLastBattery(const SensorPtr& sensor);
    /// Sets the charge in percent, and raises the events that report it. A negative value means that there is no
    /// sensor. Callable from any thread.
    void UpdateBattery(int newBatteryValue);
    void ResetBattery() { batteryValue = 0; } ///< sets the charge to 0 without raising an event

private:
    void OnBatteryChrgeChanged(const SensorPtr& sensor, int battPower);
    void SetDevicePowerState(EDevicePowerState newState);

    std::atomic<EDevicePowerState> devicePowerState = EDevicePowerState::DEVICE_CRITICALLY_POWER;
    std::atomic<int> batteryValue = 0;
};

} // namespace devices
