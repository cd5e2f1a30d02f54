#pragma once

#include "device_sdk/SDKRecords.h"

#include <vector>

// Initial settings of the simulated sensors.
namespace devices::simulation {

struct SensorMainSettings {
    device_sdk::SensorState state = device_sdk::SensorState::StateInRange;
    int32_t battPower = 75;
    device_sdk::SensorVersion version = {};
    device_sdk::SensorSamplingFrequency samplingFrequency = device_sdk::SensorSamplingFrequency::FrequencyHz250;
    device_sdk::SensorGain gain = device_sdk::SensorGain::SensorGain6;
    device_sdk::SensorDataOffset dataOffset = device_sdk::SensorDataOffset::DataOffset0;
    device_sdk::SensorFirmwareMode firmwareMode = device_sdk::SensorFirmwareMode::ModeApplication;
};

struct VeltraSensorSettings {
    SensorMainSettings mainSettings;
};

struct VeltraBlackSensorSettings {
    SensorMainSettings mainSettings;
    device_sdk::SensorSamplingFrequency samplingFrequencyResist = device_sdk::SensorSamplingFrequency::FrequencyHz250;
    device_sdk::SensorSamplingFrequency samplingFrequencyMems = device_sdk::SensorSamplingFrequency::FrequencyHz10;
    device_sdk::SensorSamplingFrequency samplingFrequencyFpg = device_sdk::SensorSamplingFrequency::FrequencyHz10;
    device_sdk::SensorAccelerometerSensitivity accSens = device_sdk::SensorAccelerometerSensitivity::AccSens2g;
    device_sdk::SensorGyroscopeSensitivity gyroSens = device_sdk::SensorGyroscopeSensitivity::GyroSens250Grad;
    device_sdk::IrAmplitude irAmplitudeHeadband = device_sdk::IrAmplitude::IrAmp0;
    device_sdk::RedAmplitude redAmplitudeHeadband = device_sdk::RedAmplitude::RedAmp0;
    device_sdk::SensorAmpMode ampMode = device_sdk::SensorAmpMode::Invalid;
};

struct Veltra2SensorSettings : VeltraBlackSensorSettings {
    std::vector<device_sdk::EEGChannelInfo> SupportedChannelsVeltra2;
    device_sdk::Veltra2AmplifierParam AmplifierParamVeltra2;
};

struct MiotraSensorSettings {
    SensorMainSettings mainSettings;
    std::vector<device_sdk::SensorFilter> hardwareFilters;
    device_sdk::SensorExternalSwitchInput extSwInput = device_sdk::SensorExternalSwitchInput::ExtSwInElectrodes;
    device_sdk::SensorADCInput adcInput = device_sdk::SensorADCInput::ADCInputResistance;
    device_sdk::SensorAccelerometerSensitivity accSens = device_sdk::SensorAccelerometerSensitivity::AccSens2g;
    device_sdk::SensorGyroscopeSensitivity gyroSens = device_sdk::SensorGyroscopeSensitivity::GyroSens250Grad;
    device_sdk::MiotraStimulatorMAState stimulatorMaStateMiotra = {};
    device_sdk::MiotraStimulationParams stimulatorParamMiotra = {};
    device_sdk::MiotraMotionAssistantParams motionAssistantParamMiotra = {};
    device_sdk::MiotraMotionCounterParam motionCounterParamMiotra = {};
    uint32_t motionCounterMiotra = 0;
    device_sdk::MiotraColorType colorMiotra = device_sdk::MiotraColorType::MiotraColorWhite;
    device_sdk::MiotraSignalType signalTypeMiotra = device_sdk::MiotraSignalType::EEG;
    bool memsCalibrateStateMiotra = false;
};

/// The properties that differ between the models of simulated sensors.
struct FakeSensorModel {
    std::vector<device_sdk::SensorCommand> commands;
    std::vector<device_sdk::SensorFeature> features;
    std::vector<device_sdk::SensorParameter> parameters; ///< parameters in addition to those that every sensor has
    /// Access rights of this model's parameters. They override the default access rights that all models share.
    std::vector<device_sdk::ParameterInfo> parameterInfos;
    int channelsCount = 0;
    SensorMainSettings settings;
};

} // namespace devices::simulation
