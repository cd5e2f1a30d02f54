#include "devices/DeviceStatus.h"

#include "devices/DeviceProvider.h"
#include "engine/core/Clock.h"
#include "engine/core/Log.h"

namespace devices {

using device_sdk::IAmpMode;
using device_sdk::SensorAmpMode;
using engine::EnumName;
namespace Log = engine::Log;

void DeviceStatus::ResetStatusFlags() {
    needCheckConnection = false;
    isReadyForCommand = true;
    needCheckAmpMode = false;
}

void DeviceStatus::OnDeinit() {
    if (provider->currentSensor())
        UnsignCallbacks();
    ResetStatusFlags();
}

void DeviceStatus::SignCallbacks() {
    auto sensor = provider->currentSensor();
    if (!sensor)
        return Log::Error("[DeviceStatus][SignCallbacks] Sensor is null!");
    Log::Info("[DeviceStatus][SignCallbacks] ");
    ResetStatusFlags();
    needCheckConnection = true;
    auto* modes = dynamic_cast<IAmpMode*>(sensor.get());
    if (!modes)
        return;
    Log::Info("[DeviceStatus][SignCallbacks] Sign AmpMode");
    modes->EventSensorAmpModeChanged().AddUnique({shared_from_this(), &DeviceStatus::OnAmpModeChanged});
    needCheckAmpMode = true;
    UpdateAmpMode();
}

void DeviceStatus::UnsignCallbacks() {
    auto sensor = provider->currentSensor();
    if (!sensor)
        Log::Error("[DeviceStatus][UnsignCallbacks] Sensor is null!");
    Log::Info("[DeviceStatus][UnsignCallbacks] ");
    if (auto* modes = dynamic_cast<IAmpMode*>(sensor.get())) {
        Log::Info("[DeviceStatus][UnsignCallbacks] Unsign AmpMode");
        modes->EventSensorAmpModeChanged().Remove({shared_from_this(), &DeviceStatus::OnAmpModeChanged});
    }
    ResetStatusFlags();
}

SensorAmpMode DeviceStatus::ReadAmpMode() const {
    auto sensor = provider->currentSensor();
    auto* modes = dynamic_cast<IAmpMode*>(sensor.get());
    auto mode = SensorAmpMode::Invalid;
    if (modes && SensorUtils::CheckSensorInRange(sensor))
        engine::RunGuarded("[DeviceStatus] Can't read the amplifier's mode", [&] { mode = modes->AmpMode(); });
    return mode;
}

void DeviceStatus::UpdateAmpMode() {
    if (!provider->currentSensor())
        return;
    auto mode = ReadAmpMode();
    Log::Info("[DeviceStatus][UpdateAmpMode] ampMode: " + EnumName(mode));
    isReadyForCommand = IsAmpModeNormal(mode);
}

void DeviceStatus::ForceUpdateStatus() {
    if (!provider->currentSensor())
        return Log::Error("[DeviceStatus][ForceUpdateStatus] Sensor is null!");
    if (needCheckAmpMode)
        UpdateAmpMode();
}

bool DeviceStatus::IsAmpModeNormal(SensorAmpMode value) {
    return value == SensorAmpMode::PowerDown || value == SensorAmpMode::Idle;
}

void DeviceStatus::OnAmpModeChanged(const SensorPtr&, SensorAmpMode sensorAmpMode) {
    Log::Info("[DeviceStatus][OnAmpModeChanged] ampMode: " + EnumName(sensorAmpMode));
    isReadyForCommand = IsAmpModeNormal(sensorAmpMode);
}

void DeviceStatus::OnUpdate() {
    if (!needCheckConnection || !provider->IsConnected())
        return;
    if (checkConTimeout > 0) {
        checkConTimeout -= engine::Clock::Get().Delta();
        return;
    }
    checkConTimeout = CHECK_CON_TIMEOUT;
    if (!SensorUtils::CheckSensorInRange(provider->currentSensor()))
        provider->ForceStopDeviceConnection();
}

} // namespace devices
