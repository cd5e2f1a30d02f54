#pragma once

#include "devices/simulation/FakeHeadbandDataSignal.h"
#include "devices/simulation/FakeSensorSettingsUtils.h"
#include "devices/simulation/FakeVeltraSensorBase.h"

namespace devices::simulation {

class FakeVeltraSensor : public FakeVeltraSensorBase {
public:
    FakeVeltraSensor(engine::Guid id, const device_sdk::SensorInfo& info)
        : FakeVeltraSensor(id, info, HeadbandModel(FakeSensorSettingsUtils::GetVlSettings().mainSettings)) {}

protected:
    FakeVeltraSensor(engine::Guid id, const device_sdk::SensorInfo& info, const FakeSensorModel& model)
        : FakeVeltraSensorBase(id, info, model,
                               std::make_shared<FakeVeltraDataSignal>(
                                   SensorUtils::ConvertSamplingFreqHz(model.settings.samplingFrequency))) {}
};

} // namespace devices::simulation
