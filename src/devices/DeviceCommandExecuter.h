#pragma once

#include "devices/ProviderTempBase.h"
#include "devices/SensorUtils.h"

#include <atomic>

namespace devices {

/// Sends commands to the sensor on the calling thread, and logs failures.
class DeviceCommandExecuter : public ProviderTempBase {
public:
    void ExecuteCommand(device_sdk::SensorCommand command);
    bool ExecCommand(const SensorPtr& sensor, device_sdk::SensorCommand command);
    bool SignalStarted() const { return signalStarted; }
    void Reset(); ///< marks the signal and the resistance measurement as stopped, without sending a command

private:
    void ManageStatusFlagsFor(device_sdk::SensorCommand command);

    std::atomic<bool> signalStarted = false;
    std::atomic<bool> resistStarted = false;
};

} // namespace devices
