#pragma once

#include "device_sdk/IVeltra2Sensor.h"
#include "devices/simulation/FakeElectrodeSignals.h"
#include "devices/simulation/FakeExceptions.h"
#include "devices/simulation/FakeSensorBase.h"
#include "devices/simulation/FakeSensorSettingsUtils.h"
#include "devices/simulation/FakeVeltraDataSignal.h"

namespace devices::simulation {

/// A simulated headband of the second generation. All models have four channels.
class FakeVeltra2SensorBase : public FakeSensorBase, public device_sdk::IVeltra2Sensor {
public:
    ~FakeVeltra2SensorBase() override { FakeVeltra2SensorBase::StopAllSignals(); }

    device_sdk::Veltra2SignalDataRecived& EventVeltra2SignalDataRecived() override { return signalDataRecived; }
    device_sdk::Veltra2ResistDataRecived& EventVeltra2ResistDataRecived() override { return resistDataRecived; }
    std::vector<device_sdk::EEGChannelInfo> SupportedChannelsVeltra2() const override { return supportedChannelInfos; }
    device_sdk::Veltra2AmplifierParam AmplifierParamVeltra2() const override;
    void SetAmplifierParamVeltra2(const device_sdk::Veltra2AmplifierParam& amplifier) override;

    device_sdk::SensorAmpMode AmpMode() const override { return GetDefaultAmpMode(); }
    device_sdk::SensorAmpModeChanged& EventSensorAmpModeChanged() override { return ampModeChanged; }
    device_sdk::MEMSDataRecived& EventMEMSDataRecived() override { return memsDataRecived; }
    device_sdk::FPGDataRecived& EventFPGDataRecived() override { return fpgDataRecived; }

    device_sdk::SensorSamplingFrequency SamplingFrequencyResist() const override { Refuse(); }
    device_sdk::SensorSamplingFrequency SamplingFrequencyMEMS() const override { Refuse(); }
    device_sdk::SensorSamplingFrequency SamplingFrequencyFPG() const override { Refuse(); }
    device_sdk::SensorAccelerometerSensitivity AccSens() const override { Refuse(); }
    void SetAccSens(device_sdk::SensorAccelerometerSensitivity) override { Refuse(); }
    device_sdk::SensorGyroscopeSensitivity GyroSens() const override { Refuse(); }
    void SetGyroSens(device_sdk::SensorGyroscopeSensitivity) override { Refuse(); }
    device_sdk::IrAmplitude IrAmplitudeFPGSensor() const override { Refuse(); }
    void SetIrAmplitudeFPGSensor(device_sdk::IrAmplitude) override { Refuse(); }
    device_sdk::RedAmplitude RedAmplitudeFPGSensor() const override { Refuse(); }
    void SetRedAmplitudeFPGSensor(device_sdk::RedAmplitude) override { Refuse(); }
    void PingOrnaly(uint8_t) override { Refuse(); }

    void SetResist(const device_sdk::ResistRefChannelsData& resist) { resistSignal->Set(resist); }
    void UpSignal() override { _dataSignal->UpValue(); }
    void DownSignal() override { _dataSignal->DownValue(); }

protected:
    using Data = std::vector<device_sdk::SignalChannelsData>;
    using DataSignal = FakeRepeatSignalBase<Data>;

    FakeVeltra2SensorBase(engine::Guid id, const device_sdk::SensorInfo& info, const Veltra2SensorSettings& settings,
                          std::shared_ptr<DataSignal> dataSignal);

    virtual device_sdk::SensorAmpMode GetDefaultAmpMode() const { return device_sdk::SensorAmpMode::PowerDown; }

    void SignSources() override;
    void OnCustomCommandExecuted(device_sdk::SensorCommand command) override;
    void StopAllSignals() override;

private:
    [[noreturn]] static void Refuse() { throw FakeSensorNotImplException(); }
    void OnResist(const device_sdk::ResistRefChannelsData& data) { resistDataRecived(shared_from_this(), {data}); }
    void OnData(const Data& data) { signalDataRecived(shared_from_this(), data); }

    const std::vector<device_sdk::EEGChannelInfo> supportedChannelInfos;
    mutable std::mutex amplifierMutex;
    device_sdk::Veltra2AmplifierParam amplifierParam;
    const std::shared_ptr<FakeVeltra2ResistSignal> resistSignal = std::make_shared<FakeVeltra2ResistSignal>();
    const std::shared_ptr<DataSignal> _dataSignal;
    device_sdk::Veltra2SignalDataRecived signalDataRecived;
    device_sdk::Veltra2ResistDataRecived resistDataRecived;
    device_sdk::SensorAmpModeChanged ampModeChanged;
    device_sdk::MEMSDataRecived memsDataRecived;
    device_sdk::FPGDataRecived fpgDataRecived;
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
