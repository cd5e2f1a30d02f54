#pragma once

#include "device_sdk/IVeltraBlackSensor.h"
#include "devices/simulation/FakeVeltraSensor.h"
#include "devices/simulation/UnsimulatedMotionMixin.h"

namespace devices::simulation {

/// Simulates a Veltra Black headband, except for its motion and pulse sensors. Features() and Commands() list them, but
/// starting them throws.
class FakeVeltraBlackSensor : public UnsimulatedMotionMixin<FakeVeltraSensor, device_sdk::IVeltraBlackSensor> {
public:
    FakeVeltraBlackSensor(engine::Guid id, const device_sdk::SensorInfo& info)
        : UnsimulatedMotionMixin(id, info, Model()) {}

protected:
    device_sdk::SensorAmpMode GetDefaultAmpMode() const override { return device_sdk::SensorAmpMode::Idle; }

private:
    static FakeSensorModel Model();
};

} // namespace devices::simulation
