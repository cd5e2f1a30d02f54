#pragma once

#include "devices/ProviderTempBase.h"
#include "devices/SensorUtils.h"

#include <atomic>

namespace devices {

/// Gives the sensor its commands, on the calling thread. What fails is logged.
class DeviceCommandExecuter : public ProviderTempBase {
public:
    void ExecuteCommand(device_sdk::SensorCommand command);
    bool ExecCommand(const SensorPtr& sensor, device_sdk::SensorCommand command);
    bool SignalStarted() const { return signalStarted; }
    void Reset(); ///< the sensor has stopped by itself

private:
    void ManageStatusFlagsFor(device_sdk::SensorCommand command);

    std::atomic<bool> signalStarted = false;
    std::atomic<bool> resistStarted = false;
};

} // namespace devices
