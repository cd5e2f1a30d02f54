#pragma once

#include "devices/simulation/FakeSensorSettingsUtils.h"
#include "devices/simulation/FakeVeltraSensorBase.h"
#include "devices/simulation/FakeVeltraSorelDataSignal.h"

namespace devices::simulation {

/// A simulated Sorel headband, which measures EEG with one electrode and EMG with another.
class FakeVeltraSorelSensor : public FakeVeltraSensorBase {
public:
    FakeVeltraSorelSensor(engine::Guid id, const device_sdk::SensorInfo& info)
        : FakeVeltraSorelSensor(id, info, HeadbandModel(FakeSensorSettingsUtils::GetVlSorelSettings().mainSettings)) {}

    void SetSignalPreset(ECalibrationStagePreset type) { signal->SetSignalPreset(type); }
    void SetEmgChannelState(bool isNormal) { signal->SetEmgValueState(isNormal); }

private:
    FakeVeltraSorelSensor(engine::Guid id, const device_sdk::SensorInfo& info, const FakeSensorModel& model)
        : FakeVeltraSorelSensor(id, info, model,
                                std::make_shared<FakeVeltraSorelDataSignal>(
                                    SensorUtils::ConvertSamplingFreqHz(model.settings.samplingFrequency))) {}
    FakeVeltraSorelSensor(engine::Guid id, const device_sdk::SensorInfo& info, const FakeSensorModel& model,
                          const std::shared_ptr<FakeVeltraSorelDataSignal>& signal)
        : FakeVeltraSensorBase(id, info, model, signal), signal(signal) {}

    const std::shared_ptr<FakeVeltraSorelDataSignal> signal;
};

} // namespace devices::simulation
