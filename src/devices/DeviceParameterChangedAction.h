#pragma once

#include "devices/ProviderTempBase.h"
#include "devices/SensorUtils.h"

#include <cstdint>

namespace devices {

/// Turns what is known of the sensor's range into the application's connection state: sets the sensor up when it is
/// there, and lets go of it when it is lost.
class DeviceParameterChangedAction : public ProviderTempBase,
                                     public std::enable_shared_from_this<DeviceParameterChangedAction> {
public:
    using Action = std::function<void()>;

    /// From any thread; the work follows in a later frame. `connection` is the number of the connection that this is
    /// about: news of an older one only end with `onEnd`.
    void ComputeConnectionState(const SensorPtr& sensor, device_sdk::SensorState sensorState, uint64_t connection,
                                Action onEnd = nullptr);

private:
    void StartCompute(const SensorPtr& sensor, device_sdk::SensorState sensorState, const Action& onEnd);
    bool IsStillThere(const SensorPtr& sensor) const;
    void SetupSensor(const SensorPtr& sensor, const Action& onEnd);
    void CompleteConnection(const SensorPtr& sensor);
    void LoseSensor(const SensorPtr& sensor);

    void ComputeReConnect();
    void ResetCalibration();
    void StopSignalIfNeed(const SensorPtr& sensor);
    void CreateChannels();
    void SignBattery(const SensorPtr& sensor);
    void StartElectrodesIfNeed(const SensorPtr& sensor);
    void StartSignalIfNeed(const SensorPtr& sensor);

    uint64_t latestSetup = 0;
};

} // namespace devices
