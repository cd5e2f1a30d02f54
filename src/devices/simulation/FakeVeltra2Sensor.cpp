#include "devices/simulation/FakeVeltra2Sensor.h"

namespace devices::simulation {

FakeVeltra2SensorBase::FakeVeltra2SensorBase(engine::Guid id, const device_sdk::SensorInfo& info,
                                             const Veltra2SensorSettings& settings,
                                             std::shared_ptr<DataSignal> dataSignal)
    : UnsimulatedMotionMixin(id, info, HeadbandModel(settings.mainSettings), std::move(dataSignal)),
      supportedChannelInfos(settings.SupportedChannelsVeltra2), amplifierParam(settings.AmplifierParamVeltra2) {}

device_sdk::Veltra2AmplifierParam FakeVeltra2SensorBase::AmplifierParamVeltra2() const {
    std::lock_guard lock(amplifierMutex);
    return amplifierParam;
}

void FakeVeltra2SensorBase::SetAmplifierParamVeltra2(const device_sdk::Veltra2AmplifierParam& amplifier) {
    std::lock_guard lock(amplifierMutex);
    amplifierParam = amplifier;
}

} // namespace devices::simulation
