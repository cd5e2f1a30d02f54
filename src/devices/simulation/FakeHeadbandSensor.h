#pragma once

#include "devices/simulation/FakeVeltraBlackSensor.h"

namespace devices::simulation {

/// A simulated headband. Differs from its base class only in the default mode of its amplifier.
class FakeHeadbandSensor : public FakeVeltraBlackSensor {
public:
    using FakeVeltraBlackSensor::FakeVeltraBlackSensor;

protected:
    device_sdk::SensorAmpMode GetDefaultAmpMode() const override { return device_sdk::SensorAmpMode::PowerDown; }
};

} // namespace devices::simulation
