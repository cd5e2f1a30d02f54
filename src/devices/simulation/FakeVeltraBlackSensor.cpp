#include "devices/simulation/FakeVeltraBlackSensor.h"

namespace devices::simulation {

FakeSensorModel FakeVeltraBlackSensor::Model() {
    using enum device_sdk::SensorCommand;
    using enum device_sdk::SensorParameter;
    using enum device_sdk::SensorParamAccess;
    using device_sdk::SensorFeature;
    auto model = HeadbandModel(FakeSensorSettingsUtils::GetVlbSettings().mainSettings);
    model.commands = FakeSensorCommon::GetArray(model.commands,
                                                {CommandStartMEMS, CommandStopMEMS, CommandStartFPG, CommandStopFPG});
    model.features =
        FakeSensorCommon::GetArray(model.features, {SensorFeature::FeatureMEMS, SensorFeature::FeatureFPG});
    model.parameterInfos = {
        {ParameterSamplingFrequencyMEMS, ParamAccessRead},
        {ParameterSamplingFrequencyFPG, ParamAccessRead},
        {ParameterAccelerometerSens, ParamAccessReadWrite},
        {ParameterGyroscopeSens, ParamAccessReadWrite},
        {ParameterIrAmplitude, ParamAccessReadWrite},
        {ParameterRedAmplitude, ParamAccessReadWrite},
        {ParameterAmplifier, ParamAccessRead},
    };
    for (auto& info : model.parameterInfos)
        model.parameters.push_back(info.Param);
    return model;
}

} // namespace devices::simulation
