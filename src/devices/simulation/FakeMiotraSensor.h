#pragma once

#include "device_sdk/IMiotraSensor.h"
#include "devices/simulation/FakeExceptions.h"
#include "devices/simulation/FakeMiotraSensorAll.h"

namespace devices::simulation {

/// A simulated first-generation body sensor. It supports neither muscle stimulation nor motion measurement.
class FakeMiotraSensor : public FakeMiotraSensorAll, public device_sdk::IMiotraSensor {
public:
    FakeMiotraSensor(engine::Guid id, const device_sdk::SensorInfo& info)
        : FakeMiotraSensorAll(id, info, true), adcInput(settings.adcInput), signalType(settings.signalTypeMiotra) {}

    /// Stores the value, and then throws if it isn't a valid sampling rate.
    void SetSamplingFrequency(device_sdk::SensorSamplingFrequency frequency) override {
        sensor->samplingFrequency = frequency;
        UpdateSignalsFreq(frequency);
    }
    void SetDataOffset(device_sdk::SensorDataOffset offset) override { sensor->dataOffset = offset; }
    void SetFirmwareMode(device_sdk::SensorFirmwareMode mode) override { sensor->firmwareMode = mode; }
    device_sdk::SensorADCInput ADCInput() const override { return adcInput; }
    void SetADCInput(device_sdk::SensorADCInput input) override { adcInput = input; }
    device_sdk::MiotraSignalType SignalTypeMiotra() const override { return signalType; }
    void SetSignalTypeMiotra(device_sdk::MiotraSignalType type) override { signalType = type; }
    device_sdk::MiotraStimulatorMAState StimulatorMAStateMiotra() const override {
        return settings.stimulatorMaStateMiotra;
    }
    uint32_t MotionCounterMiotra() const override { return settings.motionCounterMiotra; }
    bool MEMSCalibrateStateMiotra() const override { return settings.memsCalibrateStateMiotra; }

    device_sdk::QuaternionDataRecived& EventQuaternionDataRecived() override { return quaternionDataRecived; }
    device_sdk::MiotraRespirationDataRecived& EventMiotraRespirationDataRecived() override {
        return respirationDataRecived;
    }
    device_sdk::MiotraEnvelopeDataRecived& EventMiotraEnvelopeDataRecived() override { return envelopeDataRecived; }
    device_sdk::MEMSDataRecived& EventMEMSDataRecived() override { return memsDataRecived; }

    device_sdk::SensorSamplingFrequency SamplingFrequencyResp() const override { ThrowNotImplemented(); }
    device_sdk::SensorSamplingFrequency SamplingFrequencyMEMS() const override { ThrowNotImplemented(); }
    device_sdk::MiotraStimulationParams StimulatorParamMiotra() const override { ThrowNotSimulated(); }
    void SetStimulatorParamMiotra(const device_sdk::MiotraStimulationParams&) override { ThrowNotSimulated(); }
    device_sdk::MiotraMotionAssistantParams MotionAssistantParamMiotra() const override { ThrowNotSimulated(); }
    void SetMotionAssistantParamMiotra(const device_sdk::MiotraMotionAssistantParams&) override { ThrowNotSimulated(); }
    device_sdk::MiotraMotionCounterParam MotionCounterParamMiotra() const override { ThrowNotSimulated(); }
    void SetMotionCounterParamMiotra(const device_sdk::MiotraMotionCounterParam&) override { ThrowNotSimulated(); }
    device_sdk::SensorAccelerometerSensitivity AccSens() const override { ThrowNotSimulated(); }
    void SetAccSens(device_sdk::SensorAccelerometerSensitivity) override { ThrowNotSimulated(); }
    device_sdk::SensorGyroscopeSensitivity GyroSens() const override { ThrowNotSimulated(); }
    void SetGyroSens(device_sdk::SensorGyroscopeSensitivity) override { ThrowNotSimulated(); }

private:
    [[noreturn]] static void ThrowNotSimulated() { throw FakeSensorNotImplException(); }

    std::atomic<device_sdk::SensorADCInput> adcInput;
    std::atomic<device_sdk::MiotraSignalType> signalType;
    device_sdk::QuaternionDataRecived quaternionDataRecived;
    device_sdk::MiotraRespirationDataRecived respirationDataRecived;
    device_sdk::MiotraEnvelopeDataRecived envelopeDataRecived;
    device_sdk::MEMSDataRecived memsDataRecived;
};

} // namespace devices::simulation
