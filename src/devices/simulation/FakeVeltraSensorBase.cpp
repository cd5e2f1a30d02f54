#include "devices/simulation/FakeVeltraSensorBase.h"

namespace devices::simulation {

using device_sdk::SensorCommand;

FakeSensorModel FakeVeltraSensorBase::HeadbandModel(const SensorMainSettings& settings) {
    using enum SensorCommand;
    return {.commands = {CommandStartSignal, CommandStopSignal, CommandStartResist, CommandStopResist},
            .features = {device_sdk::SensorFeature::FeatureSignal, device_sdk::SensorFeature::FeatureResist},
            .parameters = {},
            .parameterInfos = {},
            .channelsCount = 4,
            .settings = settings};
}

void FakeVeltraSensorBase::SetGain(device_sdk::SensorGain gain) {
    if (sensor->IsParameterSupportedWrite(device_sdk::SensorParameter::ParameterGain))
        sensor->gain = gain;
}

void FakeVeltraSensorBase::SignSources() {
    FakeSensorBase::SignSources();
    auto self = Self<FakeVeltraSensorBase>();
    resistSignal->OnSignalChanged.Add({self, &FakeVeltraSensorBase::OnResist});
    _dataSignal->OnSignalChanged.Add({self, &FakeVeltraSensorBase::InvokeDataSignalReceived});
}

void FakeVeltraSensorBase::OnCustomCommandExecuted(SensorCommand command) {
    switch (command) {
    case SensorCommand::CommandStartSignal:
        return _dataSignal->Start();
    case SensorCommand::CommandStopSignal:
        return _dataSignal->Stop();
    case SensorCommand::CommandStartResist:
        return resistSignal->Start();
    case SensorCommand::CommandStopResist:
        return resistSignal->Stop();
    default:
        RefuseCommand(command);
    }
}

void FakeVeltraSensorBase::StopAllSignals() {
    resistSignal->Stop();
    _dataSignal->Stop();
}

} // namespace devices::simulation
