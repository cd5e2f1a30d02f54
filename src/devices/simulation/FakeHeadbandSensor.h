#pragma once

#include "devices/simulation/FakeVeltraBlackSensor.h"

namespace devices::simulation {

/// A black headband in another mode. It has no interface of its own.
class FakeHeadbandSensor : public FakeVeltraBlackSensor {
public:
    using FakeVeltraBlackSensor::FakeVeltraBlackSensor;

protected:
    device_sdk::SensorAmpMode GetDefaultAmpMode() const override { return device_sdk::SensorAmpMode::PowerDown; }
};

} // namespace devices::simulation
