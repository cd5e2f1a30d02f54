#include "devices/simulation/FakeVeltra2Sensor.h"

namespace devices::simulation {

using device_sdk::SensorCommand;

static FakeSensorModel Model(const SensorMainSettings& settings) {
    using enum SensorCommand;
    return {.commands = {CommandStartSignal, CommandStopSignal, CommandStartResist, CommandStopResist},
            .features = {device_sdk::SensorFeature::FeatureSignal, device_sdk::SensorFeature::FeatureResist},
            .parameters = {},
            .parameterInfos = {},
            .channelsCount = 4,
            .settings = settings};
}

FakeVeltra2SensorBase::FakeVeltra2SensorBase(engine::Guid id, const device_sdk::SensorInfo& info,
                                             const Veltra2SensorSettings& settings,
                                             std::shared_ptr<DataSignal> dataSignal)
    : FakeSensorBase(id, info, Model(settings.mainSettings)), supportedChannelInfos(settings.SupportedChannelsVeltra2),
      amplifierParam(settings.AmplifierParamVeltra2), _dataSignal(std::move(dataSignal)) {}

device_sdk::Veltra2AmplifierParam FakeVeltra2SensorBase::AmplifierParamVeltra2() const {
    std::lock_guard lock(amplifierMutex);
    return amplifierParam;
}

void FakeVeltra2SensorBase::SetAmplifierParamVeltra2(const device_sdk::Veltra2AmplifierParam& amplifier) {
    std::lock_guard lock(amplifierMutex);
    amplifierParam = amplifier;
}

void FakeVeltra2SensorBase::SignSources() {
    FakeSensorBase::SignSources();
    auto self = Self<FakeVeltra2SensorBase>();
    resistSignal->OnSignalChanged.Add({self, &FakeVeltra2SensorBase::OnResist});
    _dataSignal->OnSignalChanged.Add({self, &FakeVeltra2SensorBase::OnData});
}

void FakeVeltra2SensorBase::OnCustomCommandExecuted(SensorCommand command) {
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

void FakeVeltra2SensorBase::StopAllSignals() {
    resistSignal->Stop();
    _dataSignal->Stop();
}

} // namespace devices::simulation
