#include "devices/DeviceBattery.h"

#include "devices/DeviceProvider.h"
#include "devices/DeviceSignals.h"
#include "engine/core/Log.h"

namespace devices {

void DeviceBattery::SignToBatteryChannel(const SensorPtr& sensor) {
    if (!sensor)
        return;
    sensor->EventBatteryChanged().AddUnique({shared_from_this(), &DeviceBattery::OnBatteryChrgeChanged});
    CheckLastBattery(sensor);
}

void DeviceBattery::UnSignToBatteryChanel(const SensorPtr& sensor) {
    if (!sensor)
        return;
    provider->deviceToAppStateList().Remove(DeviceToAppState::NeedToSignBattery);
    sensor->EventBatteryChanged().Remove({shared_from_this(), &DeviceBattery::OnBatteryChrgeChanged});
}

void DeviceBattery::CheckLastBattery(const SensorPtr& sensor) {
    // If the charge can't be read, only log the error. If the sensor was lost, another event reports that.
    if (sensor)
        engine::RunGuarded("[DeviceBattery] Can't read the charge", [&] { UpdateBattery(sensor->BattPower()); });
}

void DeviceBattery::OnBatteryChrgeChanged(const SensorPtr& sensor, int) {
    if (sensor)
        CheckLastBattery(sensor);
    else
        UpdateBattery(-1);
}

void DeviceBattery::UpdateBattery(int newBatteryValue) {
    if (batteryValue.exchange(newBatteryValue) == newBatteryValue)
        return;
    if (newBatteryValue <= POWER_TRIGGER_CRITICALLY)
        SetDevicePowerState(EDevicePowerState::DEVICE_CRITICALLY_POWER);
    else if (newBatteryValue <= POWER_TRIGGER_LOW)
        SetDevicePowerState(EDevicePowerState::DEVICE_LOW_POWER);
    else
        SetDevicePowerState(EDevicePowerState::DEVICE_POWER_NORMAL);
    if (newBatteryValue >= 0)
        DeviceSignals::Instance().DevicePowerValueChanged(newBatteryValue);
}

void DeviceBattery::SetDevicePowerState(EDevicePowerState newState) {
    if (devicePowerState.exchange(newState) == newState)
        return;
    DeviceDataSignals::Instance().DevicePowerStateChanged(newState);
    engine::Log::Info("[DeviceBattery] Device Power changed to " + engine::EnumName(newState));
}

} // namespace devices
