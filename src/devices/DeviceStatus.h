#pragma once

#include "devices/ProviderTempBase.h"
#include "devices/SensorUtils.h"

#include <atomic>
#include <memory>

namespace devices {

/// Monitors whether the sensor accepts commands and is still in range.
class DeviceStatus : public ProviderTempBase, public std::enable_shared_from_this<DeviceStatus> {
public:
    static constexpr double CHECK_CON_TIMEOUT = 8;

    bool IsReadyForCommand() const { return isReadyForCommand; } ///< callable from any thread

    void SignCallbacks();
    void UnsignCallbacks();
    device_sdk::SensorAmpMode ReadAmpMode() const; ///< returns Invalid if the sensor has no amplifier modes
    void UpdateAmpMode();
    void ForceUpdateStatus();
    static bool IsAmpModeNormal(device_sdk::SensorAmpMode value);

protected:
    void OnInit() override { ResetStatusFlags(); }
    void OnDeinit() override;
    void OnUpdate() override;

private:
    void ResetStatusFlags();
    void OnAmpModeChanged(const SensorPtr& sensor, device_sdk::SensorAmpMode sensorAmpMode);

    std::atomic<bool> isReadyForCommand = false;
    bool needCheckAmpMode = false;
    bool needCheckConnection = false;
    double checkConTimeout = CHECK_CON_TIMEOUT;
};

} // namespace devices
