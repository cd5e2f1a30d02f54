#pragma once

#include "device_sdk/IVeltra2Sensor.h"
#include "devices/simulation/FakeHeadbandDataSignal.h"
#include "devices/simulation/FakeHeadbandSensorBase.h"
#include "devices/simulation/FakeSensorSettingsUtils.h"
#include "devices/simulation/UnsimulatedMotionMixin.h"

namespace devices::simulation {

using FakeVeltra2HeadbandBase = FakeHeadbandSensorBase<FakeVeltra2ResistSignal, device_sdk::SignalChannelsData>;

/// A simulated second-generation headband. All models have four channels.
class FakeVeltra2SensorBase : public UnsimulatedMotionMixin<FakeVeltra2HeadbandBase, device_sdk::IVeltra2Sensor> {
public:
    device_sdk::Veltra2SignalDataRecived& EventVeltra2SignalDataRecived() override { return signalDataRecived; }
    device_sdk::Veltra2ResistDataRecived& EventVeltra2ResistDataRecived() override { return resistDataRecived; }
    std::vector<device_sdk::EEGChannelInfo> SupportedChannelsVeltra2() const override { return supportedChannelInfos; }
    device_sdk::Veltra2AmplifierParam AmplifierParamVeltra2() const override;
    void SetAmplifierParamVeltra2(const device_sdk::Veltra2AmplifierParam& amplifier) override;

protected:
    FakeVeltra2SensorBase(engine::Guid id, const device_sdk::SensorInfo& info, const Veltra2SensorSettings& settings,
                          std::shared_ptr<DataSignal> dataSignal);

    void OnResist(const Resist& resist) override { resistDataRecived(shared_from_this(), {resist}); }

private:
    const std::vector<device_sdk::EEGChannelInfo> supportedChannelInfos;
    mutable std::mutex amplifierMutex;
    device_sdk::Veltra2AmplifierParam amplifierParam;
    device_sdk::Veltra2ResistDataRecived resistDataRecived;
};

class FakeVeltra2Sensor : public FakeVeltra2SensorBase {
public:
    FakeVeltra2Sensor(engine::Guid id, const device_sdk::SensorInfo& info)
        : FakeVeltra2Sensor(id, info, FakeSensorSettingsUtils::GetVl2Settings()) {}

private:
    FakeVeltra2Sensor(engine::Guid id, const device_sdk::SensorInfo& info, const Veltra2SensorSettings& settings)
        : FakeVeltra2SensorBase(id, info, settings,
                                std::make_shared<FakeVeltra2DataSignal>(
                                    SensorUtils::ConvertSamplingFreqHz(settings.mainSettings.samplingFrequency))) {}
};

} // namespace devices::simulation
