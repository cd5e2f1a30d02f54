#pragma once

#include "devices/ProviderTempBase.h"
#include "devices/SensorUtils.h"

#include <cstdint>

namespace devices {

/// Sets up a sensor that comes into range, releases one that is lost, and updates the connection state.
class DeviceParameterChangedAction : public ProviderTempBase,
                                     public std::enable_shared_from_this<DeviceParameterChangedAction> {
public:
    using Action = std::function<void()>;

    /// Handles a new state of the sensor. Callable from any thread, but does the work on the main thread. `connection`
    /// is the DeviceConnection::ConnectionId() to which the state belongs. If there is a newer connection, only calls
    /// `onEnd`.
    void ComputeConnectionState(const SensorPtr& sensor, device_sdk::SensorState sensorState, uint64_t connection,
                                Action onEnd = nullptr);

private:
    void StartCompute(const SensorPtr& sensor, device_sdk::SensorState sensorState, const Action& onEnd);
    bool IsStillConnected(const SensorPtr& sensor) const;
    void SetupConnectedSensor(const SensorPtr& sensor, const Action& onEnd);
    void CompleteConnection(const SensorPtr& sensor);
    void HandleLostSensor(const SensorPtr& sensor);

    void ComputeReConnect();
    void ResetCalibration();
    void StopSignalIfNeed(const SensorPtr& sensor);
    void CreateChannels();
    void SignBattery(const SensorPtr& sensor);
    void StartElectrodesIfNeed(const SensorPtr& sensor);
    void StartSignalIfNeed(const SensorPtr& sensor);

    uint64_t latestSetupNumber = 0;
};

} // namespace devices
