#pragma once

#include "device_sdk/Capabilities.h"
#include "devices/simulation/FakeExceptions.h"

namespace devices::simulation {

/// Adds the motion and pulse functions to a simulated headband. Motion and pulse aren't simulated: getting or changing
/// their settings throws, and their events are never raised. `Interface` is the headband's interface, for example
/// IVeltraBlackSensor.
template <class Base, class Interface>
class UnsimulatedMotionMixin : public Base, public virtual Interface {
public:
    using Base::Base;

    device_sdk::SensorAmpMode AmpMode() const override { return GetDefaultAmpMode(); }
    device_sdk::SensorAmpModeChanged& EventSensorAmpModeChanged() override { return ampModeChanged; }
    device_sdk::MEMSDataRecived& EventMEMSDataRecived() override { return memsDataRecived; }
    device_sdk::FPGDataRecived& EventFPGDataRecived() override { return fpgDataRecived; }

    device_sdk::SensorSamplingFrequency SamplingFrequencyResist() const override { ThrowNotSimulated(); }
    device_sdk::SensorSamplingFrequency SamplingFrequencyMEMS() const override { ThrowNotSimulated(); }
    device_sdk::SensorSamplingFrequency SamplingFrequencyFPG() const override { ThrowNotSimulated(); }
    device_sdk::SensorAccelerometerSensitivity AccSens() const override { ThrowNotSimulated(); }
    void SetAccSens(device_sdk::SensorAccelerometerSensitivity) override { ThrowNotSimulated(); }
    device_sdk::SensorGyroscopeSensitivity GyroSens() const override { ThrowNotSimulated(); }
    void SetGyroSens(device_sdk::SensorGyroscopeSensitivity) override { ThrowNotSimulated(); }
    device_sdk::IrAmplitude IrAmplitudeFPGSensor() const override { ThrowNotSimulated(); }
    void SetIrAmplitudeFPGSensor(device_sdk::IrAmplitude) override { ThrowNotSimulated(); }
    device_sdk::RedAmplitude RedAmplitudeFPGSensor() const override { ThrowNotSimulated(); }
    void SetRedAmplitudeFPGSensor(device_sdk::RedAmplitude) override { ThrowNotSimulated(); }
    void PingOrnaly(uint8_t) override { ThrowNotSimulated(); }

protected:
    virtual device_sdk::SensorAmpMode GetDefaultAmpMode() const { return device_sdk::SensorAmpMode::PowerDown; }

private:
    [[noreturn]] static void ThrowNotSimulated() { throw FakeSensorNotImplException(); }

    device_sdk::SensorAmpModeChanged ampModeChanged;
    device_sdk::MEMSDataRecived memsDataRecived;
    device_sdk::FPGDataRecived fpgDataRecived;
};

} // namespace devices::simulation
