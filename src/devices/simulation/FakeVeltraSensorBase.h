#pragma once

#include "device_sdk/IVeltraSensor.h"
#include "devices/simulation/FakeHeadbandSensorBase.h"

namespace devices::simulation {

/// Base class of simulated first-generation headbands.
class FakeVeltraSensorBase : public FakeHeadbandSensorBase<FakeVeltraResistSignal, device_sdk::VeltraSignalData>,
                             public virtual device_sdk::IVeltraSensor {
public:
    device_sdk::SensorGain Gain() const override { return FakeSensorBase::Gain(); }
    /// Sets the gain if this headband model allows it. Otherwise does nothing.
    void SetGain(device_sdk::SensorGain gain) override {
        if (sensor->IsParameterSupportedWrite(device_sdk::SensorParameter::ParameterGain))
            sensor->gain = gain;
    }
    device_sdk::VeltraResistDataRecived& EventVeltraResistDataRecived() override { return resistDataRecived; }
    device_sdk::VeltraSignalDataRecived& EventVeltraSignalDataRecived() override { return signalDataRecived; }

protected:
    using FakeHeadbandSensorBase::FakeHeadbandSensorBase;

    void OnResist(const Resist& resist) override { resistDataRecived(shared_from_this(), resist); }

private:
    device_sdk::VeltraResistDataRecived resistDataRecived;
};

} // namespace devices::simulation
