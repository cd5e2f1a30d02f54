#include "devices/DeviceCommandExecuter.h"

#include "devices/DeviceProvider.h"
#include "engine/core/Log.h"

namespace devices {

using device_sdk::SensorCommand;
namespace Log = engine::Log;

void DeviceCommandExecuter::ExecuteCommand(SensorCommand command) {
    auto sensor = provider->currentSensor();
    if (!sensor)
        return Log::Error("[DeviceCommandExecuter][ExecuteCommand] device is null");
    if (!SensorUtils::CheckSensorInRange(sensor))
        return Log::Error("[DeviceCommandExecuter][ExecuteCommand] device is not connected");
    if (ExecCommand(sensor, command))
        ManageStatusFlagsFor(command);
}

bool DeviceCommandExecuter::ExecCommand(const SensorPtr& sensor, SensorCommand command) {
    Log::Info("[DeviceCommandExecuter] Executed command: " + engine::EnumName(command));
    if (!provider->restrictions().IsBtExecuteAllowed()) {
        Log::Error("[DeviceCommandExecuter] Execution is not available at this time");
        return false;
    }
    try {
        sensor->ExecCommand(command);
        return true;
    } catch (...) {
        Log::Error("[DeviceCommandExecuter] Executed command error (see full ex below): " + engine::ErrorText());
        Log::Exception(std::current_exception());
        return false;
    }
}

void DeviceCommandExecuter::ManageStatusFlagsFor(SensorCommand command) {
    using enum SensorCommand;
    if (command == CommandStartSignal || command == CommandStopSignal)
        signalStarted = command == CommandStartSignal;
    if (command == CommandStartResist || command == CommandStopResist)
        resistStarted = command == CommandStartResist;
}

void DeviceCommandExecuter::Reset() {
    signalStarted = false;
    resistStarted = false;
}

} // namespace devices
