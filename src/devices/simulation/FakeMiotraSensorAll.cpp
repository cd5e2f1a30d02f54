#include "devices/simulation/FakeMiotraSensorAll.h"

#include "devices/simulation/FakeSensorSettingsUtils.h"

#include <algorithm>

namespace devices::simulation {

using device_sdk::SensorCommand;
using device_sdk::SensorFilter;

static FakeSensorModel Model(bool withAdcInput) {
    using enum device_sdk::SensorParameter;
    constexpr auto access = device_sdk::SensorParamAccess::ParamAccessReadWrite;
    FakeSensorModel model{.commands = {SensorCommand::CommandStartSignal, SensorCommand::CommandStopSignal},
                          .features = {device_sdk::SensorFeature::FeatureSignal},
                          .parameters = {ParameterExternalSwitchState, ParameterHardwareFilterState},
                          .parameterInfos = {{ParameterSamplingFrequency, access},
                                             {ParameterExternalSwitchState, access},
                                             {ParameterHardwareFilterState, access},
                                             {ParameterGain, access},
                                             {ParameterOffset, access}},
                          .channelsCount = 1,
                          .settings = FakeSensorSettingsUtils::GetMtSettings().mainSettings};
    if (withAdcInput) {
        model.parameters.push_back(ParameterADCInputState);
        model.parameterInfos.push_back({ParameterADCInputState, access});
    }
    return model;
}

FakeMiotraSensorAll::FakeMiotraSensorAll(engine::Guid id, const device_sdk::SensorInfo& info, bool withAdcInput)
    : FakeSensorBase(id, info, Model(withAdcInput)), settings(FakeSensorSettingsUtils::GetMtSettings()),
      hardwareFilters(settings.hardwareFilters), extSwInput(settings.extSwInput),
      dataSignal(std::make_shared<FakeMiotraDataSignal>(
          SensorUtils::ConvertSamplingFreqHz(settings.mainSettings.samplingFrequency))) {}

void FakeMiotraSensorAll::SignSources() {
    FakeSensorBase::SignSources();
    auto self = Self<FakeMiotraSensorAll>();
    electrodeSignal->OnSignalChanged.Add({self, &FakeMiotraSensorAll::OnElectrodes});
    dataSignal->OnSignalChanged.Add({self, &FakeMiotraSensorAll::OnData});
}

void FakeMiotraSensorAll::OnCustomCommandExecuted(SensorCommand command) {
    if (command == SensorCommand::CommandStartSignal) {
        dataSignal->Start();
        electrodeSignal->Start();
        ChangeAmpMode(device_sdk::SensorAmpMode::Signal);
    } else if (command == SensorCommand::CommandStopSignal) {
        StopAllSignals();
        ChangeAmpMode(device_sdk::SensorAmpMode::Idle);
    } else {
        ThrowCommandNotImplemented(command);
    }
}

void FakeMiotraSensorAll::StopAllSignals() {
    dataSignal->Stop();
    electrodeSignal->Stop();
}

void FakeMiotraSensorAll::UpdateSignalsFreq(device_sdk::SensorSamplingFrequency frequency) {
    dataSignal->SetNewFreq(float(SensorUtils::ConvertSamplingFreqHz(frequency)));
}

std::vector<SensorFilter> FakeMiotraSensorAll::GetSupportedMiotraFilters() {
    return {SensorFilter::FilterHPFBwhLvl1CutoffFreq1Hz};
}

bool FakeMiotraSensorAll::IsSupportedFilter(SensorFilter filter) const {
    return std::ranges::count(GetSupportedMiotraFilters(), filter) > 0;
}

std::vector<SensorFilter> FakeMiotraSensorAll::HardwareFilters() const {
    std::lock_guard lock(filtersMutex);
    return hardwareFilters;
}

void FakeMiotraSensorAll::SetHardwareFilters(const std::vector<SensorFilter>& filters) {
    std::lock_guard lock(filtersMutex);
    hardwareFilters = filters;
}

} // namespace devices::simulation
