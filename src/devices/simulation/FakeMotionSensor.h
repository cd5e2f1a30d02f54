#pragma once

#include "device_sdk/Capabilities.h"
#include "devices/simulation/FakeExceptions.h"

namespace devices::simulation {

/// Adds the motion and pulse functions to a simulated headband. Motion and pulse aren't simulated: getting or changing
/// their settings throws, and their events are never raised. `Interface` is the headband's interface, for example
/// IVeltraBlackSensor.
template <class Base, class Interface>
class FakeMotionSensor : public Base, public virtual Interface {
public:
    using Base::Base;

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

protected:
    virtual device_sdk::SensorAmpMode GetDefaultAmpMode() const { return device_sdk::SensorAmpMode::PowerDown; }

private:
    [[noreturn]] static void Refuse() { throw FakeSensorNotImplException(); }

    device_sdk::SensorAmpModeChanged ampModeChanged;
    device_sdk::MEMSDataRecived memsDataRecived;
    device_sdk::FPGDataRecived fpgDataRecived;
};

} // namespace devices::simulation
